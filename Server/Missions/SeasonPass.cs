namespace Plumefrolic.Server;

/// <summary>
/// The season pass: in four weeks, missions give points for levels, and each level has a reward for all players and one for those with the
/// pass. Each season has its own records, so a clock that is set back restores the old ones.
/// </summary>
sealed class SeasonPass(Prizes prizes, TimeProvider clock) : IDeedCounter
{
    const int MaxMissions = 10_000; // per season, to calculate the IDs of records

    readonly PassSeason[] seasons = [.. TableRow.Read("BIRDIEPASS_RULE_TABLE").Select(static row => new PassSeason(row))];

    readonly ILookup<(int Season, Deed Deed), PassMission> missions = TableRow.Read("BIRDIEPASS_MISSION_TABLE")
        .Select(static row => new PassMission(row)).ToLookup(static mission => (mission.Season, mission.CountedDeed));

    readonly Dictionary<(int Season, eBIRDIE_PASS_REWARD_TYPE Track, int Level), Payment> rewards = TableRow.Read("BIRDIEPASS_REWARD_TABLE")
        .ToDictionary(
            static row =>
                (row.Int("m_seasonId"), Enum.Parse<eBIRDIE_PASS_REWARD_TYPE>(row.Text("m_payType")), row.Int("m_birdiePassLevel")),
            static row => new Payment(Enum.Parse<eITEM_TYPE>(row.Text("m_itemType")), row.Int("m_rewardCount"), row.Int("m_rewardId")));

    PassSeason? CurrentSeason => Array.Find(seasons, season => season.Start <= clock.Now && clock.Now < season.End);

    PassSeason RequiredSeason => CurrentSeason ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ONGOING_BIRDIEPASS);

    static BIRDIE_PASS_INFO GetPass(Account account, PassSeason season) =>
        account.All<BIRDIE_PASS_INFO>()[season.Id] ?? new BIRDIE_PASS_INFO { birdiePassId = season.Id };

    /// <summary>
    /// Changes a copy, because messages with the old record may not have been sent yet, and later points are reported separately.
    /// </summary>
    static BIRDIE_PASS_INFO Change(Account account, PassSeason season, Action<BIRDIE_PASS_INFO> change)
    {
        var pass = new BIRDIE_PASS_INFO();
        PacketSerializer.Copy(GetPass(account, season), pass);
        change(pass);
        account.All<BIRDIE_PASS_INFO>().Put(season.Id, pass);
        return pass;
    }

    public void Count(Player player, Deed deed)
    {
        if (CurrentSeason is not { } season) return;
        if (ActivatePass(player.Account, season))
            player.Tell(new sGAME_NOT_BIRDIE_PASS_UPGRADE { birdiePassInfo = GetPass(player.Account, season) });
        foreach (PassMission mission in missions[(season.MissionSeason, deed.Once)])
            if (season.Start.AddDays(mission.OpenDay) <= clock.Now) Count(player, season, mission, deed.Count);
    }

    void Count(Player player, PassSeason season, PassMission mission, int count)
    {
        long key = season.Id * MaxMissions + mission.Id;
        BIRDIE_PASS_MISSION_INFO? stored = player.Account.All<BIRDIE_PASS_MISSION_INFO>()[key];
        int previousCount = stored is not null && IsOfToday(mission, stored) ? stored.missionCount : 0;
        if (previousCount >= mission.Goal) return;
        var updated = new BIRDIE_PASS_MISSION_INFO
        {
            missionID = mission.Id, missionCount = (int)Math.Min((long)previousCount + count, mission.Goal),
            missionCompleteTime = clock.Now.DBTIMESTAMP(),
        };
        player.Account.All<BIRDIE_PASS_MISSION_INFO>().Put(key, updated);
        bool hasPass = GetPass(player.Account, season).isBirdiePass;
        int points = mission.PointsFor(previousCount, updated.missionCount, hasPass);
        if (points > 0) Change(player.Account, season, pass => pass.seasonPoint += points);
        if (!hasPass)
            AddMissedPoints(player.Account, season, mission.PointsFor(previousCount, updated.missionCount, hasPass: true) - points);
        player.Tell(new sGAME_NOT_BIRDIE_PASS_MISSION_UPDATE { updateMissionInfo = updated, addedSeasonPoint = points });
    }

    bool IsOfToday(PassMission mission, BIRDIE_PASS_MISSION_INFO stored) =>
        !mission.IsDaily || stored.missionCompleteTime.ToDateTime() >= ResetTimes.PeriodStart("BP_DAILY_MISSION", clock.Now);

    static void AddMissedPoints(Account account, PassSeason season, int points)
    {
        if (points > 0) account.All<MissedPassPoints>().Put(season.Id, new MissedPassPoints(GetMissedPoints(account, season) + points));
    }

    static int GetMissedPoints(Account account, PassSeason season) => account.All<MissedPassPoints>()[season.Id]?.Points ?? 0;

    /// <summary>
    /// Activates a pass from the player's items, and adds the points that it would have given since the start of the season. A second pass
    /// is kept for the next season.
    /// </summary>
    static bool ActivatePass(Account account, PassSeason season)
    {
        if (GetPass(account, season).isBirdiePass
            || account.All<Pile>().FirstOrDefault(static pile => pile is { Kind: eITEM_TYPE.BIRDIE_PASS, Count: > 0 })
            is not { } ticket) return false;
        Grant.Take(account, ticket.Kind, ticket.ItemId, 1);
        int missed = GetMissedPoints(account, season);
        Change(account, season, pass => (pass.isBirdiePass, pass.seasonPoint) = (true, pass.seasonPoint + missed));
        return true;
    }

    public void List(Player player, sGAME_REQ_BIRDIE_PASS_MISSION request, sGAME_ANS_BIRDIE_PASS_MISSION answer)
    {
        if (CurrentSeason is not { } season) return;
        ActivatePass(player.Account, season);
        answer.birdiePassInfo = GetPass(player.Account, season);
        long first = season.Id * MaxMissions;
        answer.birdiePassMissionInfos.AddRange(missions.SelectMany(static group => group)
            .Where(mission => mission.Season == season.MissionSeason)
            .Select(mission => (Mission: mission, Known: player.Account.All<BIRDIE_PASS_MISSION_INFO>()[first + mission.Id]))
            .Where(entry => entry.Known is not null && IsOfToday(entry.Mission, entry.Known)).Select(static entry => entry.Known!));
    }

    /// <summary>Levels must be claimed in order.</summary>
    public void Reward(Player player, sGAME_REQ_BIRDIE_PASS_REWARD request, sGAME_ANS_BIRDIE_PASS_REWARD answer)
    {
        PassSeason season = RequiredSeason;
        BIRDIE_PASS_INFO pass = GetPass(player.Account, season);
        bool isFree = request.rewardType == eBIRDIE_PASS_REWARD_TYPE.FREE;
        int claimedLevel = isFree ? pass.freeRewardLevel : pass.birdieRewardLevel;
        if (!isFree && !pass.isBirdiePass) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_BIRDIEPASS);
        if (request.level <= claimedLevel) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (request.level != claimedLevel + 1 || request.level > season.LevelAt(pass.seasonPoint))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_BIRDIEPASS_LEVEL);
        if (!rewards.TryGetValue((season.RewardSeason, request.rewardType, request.level), out Payment prize))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_BIRDIEPASS_REWARD);
        answer.birdiePassInfo = Change(player.Account, season, info =>
        {
            if (isFree) info.freeRewardLevel = request.level;
            else info.birdieRewardLevel = request.level;
        });
        answer.rewardItems.Add(prizes.Pay(player, Choices.Choose(prize, request.selectNum)));
    }

    /// <summary>Keeps the points that were collected towards the next level.</summary>
    public void BuyLevel(Player player, sGAME_REQ_BIRDIE_PASS_JUMP request, sGAME_ANS_BIRDIE_PASS_JUMP answer)
    {
        PassSeason season = RequiredSeason;
        int level = season.LevelAt(GetPass(player.Account, season).seasonPoint);
        int points = season.GetPointsInLevel(level) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BIRDIEPASS_LEVEL_MAX);
        answer.remainMoney = Checkout.Take(player.Account, season.LevelPrice.Kind, season.LevelPrice.Count);
        answer.useMoneyType = season.LevelPrice.Kind;
        answer.jumpBirdiePassInfo = Change(player.Account, season, pass => pass.seasonPoint += points);
    }
}
