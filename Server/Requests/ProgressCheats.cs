namespace Plumefrolic.Server;

/// <summary>
/// Lets testers change their standing in matches, on the tour, in the league and in the dome, and their golfers' levels. Only available on
/// a server that was started for testers. The game requests the changed values itself.
/// </summary>
sealed class ProgressCheats(DomeWeeks dome, TimeProvider clock)
{
    readonly LeagueTables league = new();
    readonly Levels levels = new();
    static readonly IReadOnlyList<TableRow> MatchPrizes = TableRow.Read("MATCH_GRADE_REWARD_TABLE");
    readonly int maxLevel = TableRow.Read("CHARACTERLEVEL_TABLE").Max(static row => row.Int("LEVEL_MAX"));

    /// <summary>
    /// Sets the points of ranked matches or of switch matches. For ranked matches, the last reward reached is left to be claimed.
    /// </summary>
    public void SetPoints(Player player, sGAME_REQ_CHEAT_LADDER_POINT request, sGAME_ANS_CHEAT_LADDER_POINT answer)
    {
        if (request.channelType != eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE) SetLadderPoints(player.Account, request.ladderPoint);
        else player.Account.Change<MatchStanding>(standing => standing.Info.switchMatchLp = request.ladderPoint);
        (answer.channelType, answer.ladderPoint) = (request.channelType, request.ladderPoint);
    }

    public static void SetLadderPoints(Account account, ushort points) => account.Change<MatchStanding>(standing =>
    {
        sCACHE_MATCH_INFO info = standing.Info;
        (info.ladderPoint, info.seasonBestLadderPoint, info.grade) = (points, 0, MatchRules.GradeLadder.Of(points));
        Matches.UpdateBest(info);
        info.gradeRewardProgress = (ushort)MatchPrizes.Where(row => row.Int("LP") <= points)
            .SkipLast(1).Select(static row => row.Int("ID")).LastOrDefault();
        info.allTimeGradeRewardProgress = Math.Max(info.allTimeGradeRewardProgress, info.gradeRewardProgress);
    });

    /// <summary>Sets the coins in the box of ranked matches.</summary>
    public void SetCoins(Player player, sGAME_REQ_CHEAT_SET_COIN request, sGAME_ANS_CHEAT_SET_COIN answer) =>
        player.Account.Change<MatchStanding>(standing => answer.coin = standing.Info.matchBoxCoin = request.coin);

    /// <summary>Sets the number of coins that matches can still bring until the gauge recharges.</summary>
    public void SetCoinGauge(Player player, sGAME_REQ_CHEAT_SET_COINGAUGE request, sGAME_ANS_CHEAT_SET_COINGAUGE answer) =>
        player.Account.Change<MatchStanding>(standing =>
        {
            sCACHE_MATCH_INFO info = standing.Info;
            answer.coinGauge = info.matchBoxCoinGauge = (ushort)Math.Min(request.coinGauge, MatchRules.MaxGauge);
            answer.lastChargedTime = info.matchBoxCoinLastChargedTime =
                (info.matchBoxCoinGauge < MatchRules.MaxGauge ? clock.Now : MatchRules.Never).DBTIMESTAMP();
        });

    public void SetPride(Player player, sGAME_REQ_CHEAT_SET_PRIDE request, sGAME_ANS_CHEAT_SET_PRIDE answer) =>
        Prides.Set(player.Account, request.prideId, request.complete ? null : request.progress);

    public void OpenDivision(Player player, sGAME_REQ_CHEAT_SINGLE_LEAGUE_MAXDIVISION_SET request,
        sGAME_ANS_CHEAT_SINGLE_LEAGUE_MAXDIVISION_SET answer)
    {
        if (league.FindDivision(request.maxDivisionIndex) is null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        player.Account.Change<LeagueRecord>(record => record.MaxDivision = request.maxDivisionIndex);
        answer.maxDivisionIndex = request.maxDivisionIndex;
    }

    public void ClearStage(Player player, sGAME_REQ_CHEAT_TRI_MODE_STAGE_CLEAR request, sGAME_ANS_CHEAT_TRI_MODE_STAGE_CLEAR answer) =>
        answer.triModeInfo = dome.SetProgress(player.Account, request.stageID);

    public void SetTourScore(Player player, sGAME_REQ_CHEAT_SET_TOUR_SCORE request, sGAME_ANS_CHEAT_SET_TOUR_SCORE answer)
    {
        if (player.Account.Get<TOUR_INFO>().tourUniqueId == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        player.Account.Change<TOUR_INFO>(tour => (tour.tourScore, tour.birdPoint) = ((short)request.score, (ushort)request.birdPoint));
        TourRounds.SaveResult(player.Account, clock.Now);
        answer.changedTourInfo = player.Account.Get<TOUR_INFO>();
    }

    /// <summary>Fills up a kind of ticket: without a record, it is complete.</summary>
    public void FillTickets(Player player, sGAME_REQ_CHEAT_EVENT_MODE_TICKET_FULL request, sGAME_ANS_CHEAT_EVENT_MODE_TICKET_FULL answer) =>
        player.Account.All<EVENT_MODE_TICKET_FULL_INFO>().Remove(request.ticketID);

    public void SetTeamLevel(Player player, sGAME_REQ_CHEAT_LEVELUP request) => levels.SetTeamLevel(player, request.level);

    public void SetLevel(Player player, sGAME_REQ_CHEAT_CHAR_LEVEL_UP request, sGAME_ANS_CHEAT_CHAR_LEVEL_UP answer)
    {
        if (player.Account.All<CHARACTER_INFO>()[request.charIndex] is null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
        player.Account.All<CHARACTER_INFO>().Change(request.charIndex, golfer =>
            (golfer.level, golfer.exp) = ((byte)Math.Clamp(request.changeLevel, 1, maxLevel), Math.Max(request.changeExp, 0)));
        Levels.TellLevels(player, [(eCHAR_TYPE)request.charIndex], gain: 0);
    }

    public void SetSkillPoints(Player player, sGAME_REQ_CHEAT_SET_CHAR_SKILL_POINT request, sGAME_ANS_CHEAT_SET_CHAR_SKILL_POINT answer)
    {
        if (player.Account.All<CHARACTER_INFO>()[request.charIndex] is null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
        player.Account.All<CHARACTER_INFO>().Change(request.charIndex, golfer =>
        {
            golfer.skillPoint = (byte)Math.Clamp(request.skillPoint, 0, byte.MaxValue);
            golfer.naturePoint = (byte)Math.Clamp(request.naturePoint, 0, byte.MaxValue);
            (answer.charIndex, answer.skillPoint, answer.naturePoint) = (request.charIndex, golfer.skillPoint, golfer.naturePoint);
        });
    }

    public void SetCaddieLevel(Player player, sGAME_REQ_CHEAT_SET_CADDIE_LEVEL request, sGAME_ANS_CHEAT_SET_CADDIE_LEVEL answer)
    {
        if (player.Account.All<CADDIE_INFO>()[request.caddieSlot] is null)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        player.Account.All<CADDIE_INFO>().Change(request.caddieSlot, caddie =>
        {
            (caddie.level, caddie.exp) =
                ((byte)Math.Clamp((int)request.caddieLevel, 1, CaddieRanks.LevelLimit(caddie)), Math.Max(request.caddieExp, 0));
            (answer.caddieSlot, answer.caddieLevel, answer.caddieExp) = (caddie.slotIndex, caddie.level, caddie.exp);
            (answer.caddieStatPoint, answer.caddieAbt) = (caddie.statPoint, caddie.abt);
        });
    }

    public void GetCaddieClothes(Player player, sGAME_REQ_CHEAT_SET_ALL_CADDIE_COSTUME request,
        sGAME_ANS_CHEAT_SET_ALL_CADDIE_COSTUME answer)
    {
        answer.isActive = request.isActive;
        if (!request.isActive) return;
        HashSet<int> owned = [.. player.Account.All<CADDIE_COSTUME>().Select(static costume => costume.costumeId)];
        answer.changedCostumes =
            [.. Caddies.AllCostumes.Where(id => !owned.Contains(id)).Select(id => Caddies.GiveCostume(player.Account, id))];
    }

    /// <summary>Gives one of each piece of clothing that the player doesn't own.</summary>
    public void GetClothes(Player player, sGAME_REQ_CHEAT_SET_ALL_COSTUME request, sGAME_ANS_CHEAT_SET_ALL_COSTUME answer)
    {
        answer.isActive = request.isActive;
        if (!request.isActive) return;
        answer.changedCostumes =
            [.. Goods.AllCostumes.Where(id => !Clothes.Owns(player.Account, id)).Select(id => Clothes.Add(player.Account, id, 1))];
    }
}
