namespace Plumefrolic;

/// <summary>Who plays: the team's name, its level, and how far it is to the next.</summary>
public sealed class UI_PlayerInfoProto : Component
{
    public Q4Text mTxtUserId;
    public Lettering mLevelSpriteText;
    public Slider mUserLevelExpSlider;

    protected override void OnEnabled()
    {
        string name = LoginData.Instance.teamName;
        if (name.Length > 0) mTxtUserId.text = name;
        else mTxtUserId.TextKey = "LOBBY_GUEST";
        MakeTxtLvInfo();
    }

    /// <summary>The bar begins anew with each level.</summary>
    public void MakeTxtLvInfo()
    {
        CAccountLevelData levels = CAccountLevelData.Instance;
        uint level = levels.AccountInfo.PlayerAccountLevel;
        mLevelSpriteText.Content = $"{level}";
        float start = levels.GetAccountMinimumExpAmountPerLevel(level), end = levels.GetAccountMaximumExpAmountPerLevel(level);
        mUserLevelExpSlider.SetQuietly(end > start ? Math.Clamp((levels.AccountInfo.PlayerAccountExp - start) / (end - start), 0f, 1f) : 1f);
    }
}
