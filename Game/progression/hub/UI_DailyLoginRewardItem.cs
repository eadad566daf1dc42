namespace Plumefrolic;

/// <summary>A day on a board, and its prize.</summary>
public sealed class UI_DailyLoginRewardItem : Component
{
    public Q4Text itemDay;
    public UI_RewardItem m_Prize;
    public SceneObject itemCheck;
    public SceneObject todayEffect;

    /// <summary>The ground of a day worth waiting for, and that of the best.</summary>
    [Optional] public SceneObject? m_Special;
    [Optional] public SceneObject? m_Best;

    /// <summary>What a day is called where there is room for more than its number.</summary>
    [TextKey] public string m_DayKey = "";

    /// <param name="had">How many days the player has had.</param>
    /// <param name="today">The day on which the board stands now; 0 if that was had already.</param>
    public void Init(LoginPrize prize, int had, int today)
    {
        m_Prize.SetReward(prize.Type, prize.Id, prize.Count);
        itemDay.text = prize.Day == today ? CTextData.GetText("LOGIN_TRACK_TODAY") : m_DayKey == ""
            ? $"{prize.Day}" : CTextData.GetTextFormat(m_DayKey, prize.Day);
        (itemCheck.Active, todayEffect.Active) = (prize.Day <= had, prize.Day == today);
        m_Special?.Active = prize.Look is eATTENDITEM_TYPE.SPECIAL or eATTENDITEM_TYPE.SPECIAL_5;
        m_Best?.Active = prize.Look == eATTENDITEM_TYPE.BEST;
    }

    public void ShowRewardGetAnimation()
    {
        itemCheck.Active = false;
        itemCheck.Active = true;
        itemCheck.Get<ClipPlayer>()?.Play("BADGE_OPEN");
        SoundManager.Instance?.PlayGameSE("se_ui_att_reward", 1f);
    }
}
