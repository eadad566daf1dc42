namespace Plumefrolic;

/// <summary>A day on a board, and its prize.</summary>
public sealed class UI_DailyLoginRewardItem : Component
{
    public Q4Text itemDay;
    public UI_RewardItem m_Prize;
    public SceneObject itemCheck;
    public SceneObject todayEffect;

    /// <summary>The backgrounds of special days and of the best day.</summary>
    [Optional] public SceneObject? m_Special;
    [Optional] public SceneObject? m_Best;

    /// <summary>The text for a day, where there is room for more than its number.</summary>
    [TextKey] public string m_DayKey = "";

    /// <param name="takenCount">The number of prizes that the player has already collected.</param>
    /// <param name="today">The board's current day; 0 if its prize has already been taken.</param>
    public void Init(LoginPrize prize, int takenCount, int today)
    {
        m_Prize.SetReward(prize.Type, prize.Id, prize.Count);
        itemDay.text = prize.Day == today ? CTextData.GetText("LOGIN_TRACK_TODAY") : m_DayKey == ""
            ? $"{prize.Day}" : CTextData.GetTextFormat(m_DayKey, prize.Day);
        (itemCheck.Active, todayEffect.Active) = (prize.Day <= takenCount, prize.Day == today);
        m_Special?.Active = prize.Background is eATTENDITEM_TYPE.SPECIAL or eATTENDITEM_TYPE.SPECIAL_5;
        m_Best?.Active = prize.Background == eATTENDITEM_TYPE.BEST;
    }

    public void ShowRewardGetAnimation()
    {
        itemCheck.Active = false;
        itemCheck.Active = true;
        itemCheck.Get<ClipPlayer>()?.Play("BADGE_OPEN");
        SoundManager.Instance?.PlayGameSE("se_ui_att_reward", 1f);
    }
}
