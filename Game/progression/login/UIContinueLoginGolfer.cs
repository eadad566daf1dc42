namespace Plumefrolic;

/// <summary>A golfer whose login days can be counted, with the player's progress.</summary>
public sealed class UIContinueLoginGolfer : Component
{
    public Q4Text m_Name;
    public Q4Text charCostumeNameText;
    public Q4Text m_Days;
    public SceneObject m_Cleared;
    public SceneObject m_Progress;
    public SceneObject m_News;

    eCHAR_TYPE golfer;

    public void Show(eCHAR_TYPE type)
    {
        golfer = type;
        ContinueLoginEventManager tracks = ContinueLoginEventManager.Instance;
        Object.Name = $"Track{type}";
        bool isNow = tracks.CurrentReceivedCharacter == type;
        m_Name.text = CUtil.GetCharacterName(type);
        charCostumeNameText.TextKey = tracks.GetCharacterData(type)?.eventName ?? "";
        int days = tracks.GetRewardDatas(type).Count;
        m_Days.text = isNow ? CTextData.GetTextFormat("LOGIN_TRACK_DAY_OF", tracks.DayReached, days)
            : CTextData.GetTextFormat(tracks.IsCleared(type) ? "LOGIN_TRACK_ALL" : "LOGIN_TRACK_DAYS", days);
        (m_Cleared.Active, m_Progress.Active) = (tracks.IsCleared(type), isNow);
        m_News.Active = isNow && tracks.CheckReceive();
    }

    public void OnClickCharacter() => UIWindowManager.Instance?.GetMenu<UIContinueLoginEventMain>()?.OnClickCharacter(golfer);
}
