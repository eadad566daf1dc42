namespace Plumefrolic;

/// <summary>All days with a golfer, starting with today, and the parts of its outfit among the prizes.</summary>
public sealed class UIContinueLoginEventRewardPopup : UIPopupBase
{
    const int DaysPerWeek = 7;

    public Image m_Golfer;
    public Q4Text eventTitleName;
    public Slider rewardProgressBar;

    /// <summary>The prizes at the end of each week.</summary>
    public UI_RewardItem[] RewardCostumeRewardCells;
    public InfinityScrollView m_Days;
    public Q4Text m_Hint;
    public Q4Button m_Take;

    List<ContinueLoginEventRewardData> listRewardDatas = [];
    eCHAR_TYPE eventCharacter = eCHAR_TYPE.NONE;
    SecondTicker ticker;

    public static bool IsSpecial(ContinueLoginEventRewardData day) => day.days % DaysPerWeek == 0;

    public override void OnEnter(Metadata? metadata)
    {
        eventCharacter = metadata.Get("CHAR_TYPE", LoginStreak.CurrentReceivedCharacter);
        listRewardDatas = LoginStreak.GetRewardDatas(eventCharacter);
        base.OnEnter(metadata);
        UIUtil.ShowGolferIcon(eventCharacter, m_Golfer);
        SetUI(resetPosition: true);
        m_Days.MoveIndex(LoginStreak.CurrentDay - 1, lerp: false);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetUI(resetPosition: false);
    }

    /// <summary>Whether a prize can be taken. If a day was missed, the player is asked to pay when taking it.</summary>
    bool HasUnclaimedPrize => !LoginStreak.IsCleared(eventCharacter) && (LoginStreak.CheckCutContinue() || LoginStreak.CheckReceive());

    void SetUI(bool resetPosition)
    {
        bool isOver = LoginStreak.IsCleared(eventCharacter);
        m_Take.Object.Active = HasUnclaimedPrize;
        m_Take.Interactable = true;
        eventTitleName.text = CTextData.GetTextFormat("LOGIN_TRACK_TITLE", isOver ? listRewardDatas.Count : LoginStreak.DayReached,
            CUtil.GetCharacterName(eventCharacter));
        rewardProgressBar.Value = GetBarFraction(isOver ? listRewardDatas.Count : LoginStreak.CurrentReceivedDay);
        m_Days.Show(listRewardDatas, resetPosition: resetPosition);
        ShowPieces();
        ShowHint();
    }

    /// <summary>The filled fraction of the bar, which starts at the first week's prize and ends at the last week's.</summary>
    float GetBarFraction(int days) => Math.Max(days / DaysPerWeek - 1, 0) / (float)Math.Max(listRewardDatas.Count / DaysPerWeek - 1, 1);

    void ShowPieces()
    {
        foreach ((UI_RewardItem piece, ContinueLoginEventRewardData day) in RewardCostumeRewardCells.Zip(listRewardDatas.Where(IsSpecial)))
        {
            piece.SetReward(day.rewardType, day.rewardID, day.rewerdAmount, bShowItemName: false);
            piece.SetReceived(LoginStreak.IsReceived(day));
        }
    }

    void ShowHint() => m_Hint.text = LoginStreak.IsCleared(eventCharacter) ? CTextData.GetText("CONTINUE_LOGIN_MESSAGE_4")
        : m_Take.Object.Active ? CTextData.GetText(LoginStreak.CheckCutContinue() ? "CONTINUE_LOGIN_MESSAGE_7" : "LOGIN_TRACK_BY_MAIL")
        : CTextData.GetTextFormat("CONTINUE_LOGIN_MESSAGE_6",
            ServerClock.GetRemainTimeString(ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_LOGIN), eTIME_FORMAT.BUY_REMAIN));

    /// <summary>Offers the next day's prize as soon as the day begins.</summary>
    protected override void OnFrame()
    {
        if (eventCharacter == eCHAR_TYPE.NONE || !ticker.HasTicked()) return;
        if (HasUnclaimedPrize == m_Take.Object.Active) ShowHint();
        else SetUI(resetPosition: false);
    }

    /// <summary>Checks the day again, because midnight may have passed since the window was opened.</summary>
    public void OnClickReceive()
    {
        if (LoginStreak.CheckCutContinue())
        {
            OnClose();
            UIWindowManager.Instance?.OfferStreakRepair();
            return;
        }
        if (!LoginStreak.CheckReceive()) return;
        m_Take.Interactable = false;
        Network.GAME_REQ_CONTINUE_LOGIN_COMPLETE(LoginStreak.CurrentReceivedCharacter, LoginStreak.CurrentDay)
            .Await(static () => UIWindowManager.Instance?.ShowInstancePopup("CONTINUE_LOGIN_MESSAGE_1"), () => SetUI(resetPosition: false));
    }
}
