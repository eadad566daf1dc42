namespace Plumefrolic;

/// <content>The server's rewards and points, which may arrive before or while the result is visible.</content>
public sealed partial class UIRoundResultMatch
{
    public UIResultRewardPanelInfo m_RewardRoot;
    public SceneObject m_RewardNothing;
    public UI_MainFirstRewardAlarm m_FirstReward;

    /// <summary>The points counted by the server; null for a match that was given up.</summary>
    public RoundBirdPoints? CountedPoints { get; private set; }

    bool hasSeasonProgress;

    /// <summary>In the league, the first reward is for good shots, if there were any, and the others are for the rank.</summary>
    public override void ReceiveRewardItemData(IReadOnlyList<ITEM_INFO> itemInfoList, IReadOnlyList<List<ITEM_INFO>> fieldBoxRewards)
    {
        if (!Room.IsSingleLeagueGame)
        {
            Receive(itemInfoList, fieldBoxRewards);
            return;
        }
        int shotRewardCount = CountedPoints is { Total: 0, Bonus: 0 } ? 0 : 1;
        Receive([.. itemInfoList.Take(shotRewardCount)], [], reason: CTextData.GetText("CARD_POINTS"));
        Receive([.. itemInfoList.Skip(shotRewardCount)], fieldBoxRewards, reason: LeagueTexts.Place(OwnRank));
    }

    /// <summary>Called when the server has paid an offline round.</summary>
    public void Count(int birdPoint) => CountedPoints = GetBirdPoints().WithPaidPoints(birdPoint);

    /// <summary>Matches against other players also pay coins, but not to a player who has given up.</summary>
    public void ReceiveReward(sGAME_NOT_MATCH_MODE_REWARD msg)
    {
        if (Room.Host.Judges)
            CountedPoints = RoundBirdPoints.FromServer(msg.birdPoint, msg.birdPointCntList, HasGivenUp ? null : StandingPoints.ForRound);
        Receive(msg.rewards, msg.fieldBoxRewards, HasGivenUp || !Room.IsMatchMode ? null : msg.coin);
        if (CountedPoints is not null && m_RoundResultBoard.Active) m_BirdPointBoard.CheckBirdiePoints(CountedPoints);
    }

    protected override void OnGrowthReceived()
    {
        if (!uiCharacterExpInfo.Object.Active) return;
        m_RewardRoot.ReceiveReward(new RoundRewards([]) { Growth = GetGrowth() });
        uiCharacterExpInfo.Show(this, delaySlot: 0f);
    }

    void Receive(IReadOnlyList<ITEM_INFO> items, IReadOnlyList<List<ITEM_INFO>> boxes, int? coins = null, string reason = "")
    {
        ITEM_INFO[] boxRewards = [.. boxes.SelectMany(static box => box)];
        m_RewardRoot.ReceiveReward(new RoundRewards([.. items, .. boxRewards])
        {
            BoxItemCount = boxRewards.Length, Coins = coins, Reason = reason
        });
    }

    void ShowRewards()
    {
        m_RewardNothing.Active = HasGivenUp;
        m_RewardRoot.ReceiveReward(new RoundRewards([]) { Growth = GetGrowth() });
        m_RewardRoot.SetUI();
        OnMissionReceived();
    }

    public override void OnMissionReceived()
    {
        if (m_RoundResultBoard.Active && Room.IsMatchMode) m_FirstReward.ShowEarned(eMISSION_TYPE.MATCH);
    }

    public override void PayRemainingMoney() => m_RewardRoot.PayRemainingMoney();

    /// <summary>Shows the consolation reward, which waits until the result is visible.</summary>
    public void ShowConsolation()
    {
        if (m_RoundResultBoard.Active && Matches.matchLoseRewardList.Count > 0)
            Queue.Add(static () => UIWindowManager.Instance?.ShowRoundResultMatchLoseReward());
    }

    /// <summary>Shows the box for a hole-in-one, which also waits until the result is visible.</summary>
    public void ShowAce()
    {
        MatchModeManager matches = Matches;
        if (!m_RoundResultBoard.Active || matches.AceRewards.Count == 0) return;
        IReadOnlyList<ITEM_INFO> aceRewards = matches.AceRewards;
        matches.AceRewards = [];
        Queue.Add(() => UIWindowManager.Instance?.ShowCupInFlag(flagCount: 0, aceRewards));
    }

    /// <summary>Shows the flags of the match, and the box that they give once a day.</summary>
    public void ShowFlags()
    {
        int flags = Matches.CupInFlags;
        if (!m_RoundResultBoard.Active || flags == 0 || Shop.GetRemainingPurchases(Shop.KeyBox) == 0) return;
        Matches.CupInFlags = 0;
        Queue.Add(() => Windows.ShowCupInFlag(flags, []));
    }

    /// <summary>Called when the server has sent the player's progress in the season, which may be late.</summary>
    public void SetResultBoard()
    {
        hasSeasonProgress = true;
        PrepareGradePhoto();
        if (!m_RoundResultBoard.Active) return;
        ShowSeason();
        if (MatchPoints is not null) Queue.Add(ShowGrade);
    }

    /// <summary>Updates the rank of a master, which the web server may send after the result has appeared.</summary>
    public void UpdateMasterRanking()
    {
        if (m_Points.Object.Active && Room.IsRankedMatch && SeasonPoints.FromMatch(Matches) is { } points) m_Points.ShowStanding(points);
    }

    void ShowSeason()
    {
        SeasonPoints? points = Room.IsSingleLeagueGame ? SeasonPoints.FromLeague(League) : MatchPoints;
        m_Points.Show(points);
        if (Room.IsSingleLeagueGame && points is not null && League.MyPlayerData is { m_totalRankByPoint: > 0 } player)
            m_RankInfo.Init(player.m_totalRankByPoint, points.Before + points.Gain, League.m_data.IsNewBest);
    }

    /// <summary>Null until the server has sent the player's progress in a ranked match.</summary>
    SeasonPoints? MatchPoints => hasSeasonProgress ? SeasonPoints.FromMatch(Matches) : null;

    UIPopupBase? ShowGrade()
    {
        TakeGradePhoto();
        return UIWindowManager.Instance?.ShowMatchGradeChange();
    }

    /// <summary>If the player has given up a match against other players, the server counts no points.</summary>
    RoundBirdPoints GetBirdPoints() => CountedPoints ?? (HasGivenUp && Room.Host.Judges ? new RoundBirdPoints([], 0, 0)
        : RoundBirdPoints.FromRound(Room.m_tMyPlayer.mRoundingRecords, Terrain.mCurStage, HasGivenUp,
            HasGivenUp ? null : StandingPoints.ForRound));
}
