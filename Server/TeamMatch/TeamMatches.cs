using System.Globalization;
using System.Security.Cryptography;

namespace Plumefrolic.Server;

/// <summary>
/// Team matches, which are calculated by the games. The server takes the ticket, adds the result to the season, and pays the reward, each
/// exactly once.
/// </summary>
sealed class TeamMatches(TeamSeasons seasons, TeamRanking ranking, Store store, TimeProvider clock)
{
    /// <summary>The most points that a match can bring, against a far better team. Between equals it is half of them.</summary>
    const int MaxPointsChange = 50;

    const float PointsForTenfold = 400f;

    const int MaxPastDefences = 20;

    static readonly TableRow TicketRow = TableRow.Read("TEAMMATCH_TICKET_TABLE")[0];

    public static readonly TableRow PointsRow = TableRow.Read("TEAMMATCH_LP_TABLE")[0];

    static readonly int TicketId = TicketRow.Int("TICKET_ID");

    public required RoundDurationCheck DurationCheck { private get; init; }

    public void GetInfo(Player player, sGAME_REQ_TEAM_RANK_DATA request, sGAME_ANS_TEAM_RANK_DATA answer)
    {
        TeamStanding standing = seasons.GetStanding(player);
        TEAMRANKING_INFO info = answer.teamRankingInfo = standing.Info;
        if (clock.Now >= info.ticketResetDate.ToDateTime())
        {
            answer.ticketReward =
                Grant.Pay(player.Account,
                    new Payment(eITEM_TYPE.TICKET, TicketRow.Int("TICKET_RESET_COUNT") - CountTickets(player.Account), TicketId));
            (info.ticketBuyCount, info.ticketResetDate) = (0, GetNextTicketReset().DBTIMESTAMP());
        }
        info.rank = standing.Played == 0 ? 0 : ranking.GetRank(player.Account.Key, info.ladderPoint, info.seasonId);
        if (info.rank > 0) standing.UpdateBestRank(info.rank); // others may have fallen behind since the player's last match
        player.Account.All<TeamStanding>().Put(0, standing);
    }

    static int CountTickets(Account account) => Grant.Find(account, eITEM_TYPE.TICKET, TicketId)?.Count ?? 0;

    DateTime GetNextTicketReset()
    {
        DateTime today = clock.Now.Date + TimeSpan.Parse(TicketRow.Text("TICKET_RESET_TIME"), CultureInfo.InvariantCulture);
        return today > clock.Now ? today : today.AddDays(1);
    }

    public void Start(Player player, sGAME_REQ_TEAM_RANK_GAME_START request, sGAME_ANS_TEAM_RANK_GAME_START answer)
    {
        if (!TeamSeasons.Times.IsOpen(clock.Now)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_TEAM_RANKING_OPEN);
        Account account = player.Account;
        TEAMRANKING_INFO info = seasons.GetStanding(player).Info;
        if (request.seasonId != info.seasonId) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EQUAL_SEASONID);
        if (!TeamGrade.Of(info.ladderPoint, info.rank).Stages.Contains(request.stageId))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        long opponent = request.opponentInfo.vexaKey;
        int points = opponent == account.Key ? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE)
            : GetPoints(opponent, info.seasonId);
        Checkout.Take(account, new Payment(eITEM_TYPE.TICKET, 1, TicketId));
        string key = RandomNumberGenerator.GetHexString(SIZE_DEFINE.MAX_SINGLE_GAME_KEY_LEN);
        account.All<OpenRound>().Put(0, new OpenRound
        {
            Key = key, ActId = request.stageId, Mode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING, Begun = clock.Now,
        });
        account.All<TeamRound>()
            .Put(0, new TeamRound
            {
                Key = key, Season = info.seasonId, Stage = request.stageId, Opponent = opponent,
                OpponentPoints = points
            });
        (answer.ladderPoint, answer.rank) = (info.ladderPoint, info.rank);
        (answer.singleGameInfo.actId, answer.singleGameInfo.modeType) = (request.stageId, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING);
        answer.singleGameInfo.singleGameKey.Put(key);
        OpenRound.SaveStart(account, answer);
    }

    int GetPoints(long player, int season)
    {
        if (HousePlayers.Find(player) is { } house) return TeamEntry.OfHouse(house, season).Points;
        Account account = store.Load(player);
        if (account.Profile.TeamName == "") throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ID);
        return account.Get<TeamStanding>().GetPoints();
    }

    /// <summary>A repeated result gets the same answer as before. Giving up a match that no longer exists succeeds.</summary>
    public void Finish(Player player, sGAME_REQ_TEAM_RANK_GAME_RESULT request, sGAME_ANS_TEAM_RANK_GAME_RESULT answer)
    {
        Account account = player.Account;
        string key = request.singleGameKey.Text();
        bool isOpen = key != "" && account.Get<OpenRound>().Key == key;
        if (request.result is not (eRESULT.WINNER or eRESULT.LOSE or eRESULT.DRAW or eRESULT.GIVEUP))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        (answer.seasonId, answer.result) = (request.seasonId, request.result);
        (answer.playLP, answer.currentRank) = (request.playLP, request.playRank);
        // the number of holes isn't reported
        if (isOpen && request.result != eRESULT.GIVEUP) DurationCheck.Check(account.Get<OpenRound>(), holes: 1);
        if (isOpen && account.Get<TeamRound>().Key == key) CountMatch(player, account.Get<TeamRound>(), answer);
        else if (!isOpen && key != "" && account.Get<PaidRound>() is var paid && paid.Key == key) paid.Repeat(player, answer);
        else if (request.result != eRESULT.GIVEUP) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_KEY);
        if (isOpen) account.All<OpenRound>().Remove(0);
    }

    /// <summary>Gives up a match from a device that doesn't know it.</summary>
    public void GiveUp(Player player)
    {
        TeamRound match = player.Account.Get<TeamRound>();
        if (match.Key == player.Account.Get<OpenRound>().Key)
            CountMatch(player, match, new sGAME_ANS_TEAM_RANK_GAME_RESULT { result = eRESULT.GIVEUP });
    }

    void CountMatch(Player player, TeamRound match, sGAME_ANS_TEAM_RANK_GAME_RESULT answer)
    {
        Account account = player.Account;
        TeamStanding standing = seasons.GetStanding(player);
        TEAMRANKING_INFO info = standing.Info;
        bool hasGivenUp = answer.result == eRESULT.GIVEUP, isWon = answer.result == eRESULT.WINNER;
        bool isLost = hasGivenUp || answer.result == eRESULT.LOSE;
        (answer.seasonId, answer.playLP) = (match.Season, info.ladderPoint);
        if (!hasGivenUp) answer.rewardItemInfo = Grant.Pay(account, TeamGrade.Of(info.ladderPoint, info.rank).RewardFor(answer.result));
        if (match.Season == info.seasonId) // a match that ends after its season no longer counts for it
        {
            answer.changeLP = Math.Max(GetPointsChange(info.ladderPoint, match.OpponentPoints, answer.result), -info.ladderPoint);
            info.ladderPoint += answer.changeLP;
            info.progressLp = Math.Max(info.progressLp, info.ladderPoint);
            info.bestLadderPoint = Math.Max(info.bestLadderPoint, Math.Max(answer.playLP, info.ladderPoint));
            info.winCount += isWon ? 1 : 0;
            info.loseCount += isLost ? 1 : 0;
            standing.Played++;
        }
        if (standing.TotalPlayed++ == 0) standing.Founded = clock.Now;
        standing.TotalWon += isWon ? 1 : 0;
        standing.TotalLost += isLost ? 1 : 0;
        info.rank = answer.currentRank = ranking.GetRank(account.Key, info.ladderPoint, info.seasonId);
        if (standing.Played > 0) standing.UpdateBestRank(info.rank);
        account.All<TeamStanding>().Put(0, standing);
        TeamRecords.SaveResult(account, match, answer, clock.Now);
        PaidRound.Save(player, match.Key, answer);
        if (hasGivenUp) return;
        account.ReportDeed(eMISSION_TYPE.TEAM, eMISSION_SUBTYPE.PLAY);
        if (isWon) account.ReportDeed(eMISSION_TYPE.TEAM, eMISSION_SUBTYPE.WIN);
    }

    /// <summary>
    /// The change of points after a match. Beating a better team brings more. A victory always brings something, and a defeat always costs
    /// something.
    /// </summary>
    public static int GetPointsChange(int ownPoints, int opponent, eRESULT result)
    {
        float expected = 1f / (1f + MathF.Pow(10f, (opponent - ownPoints) / PointsForTenfold));
        float score =
            PointsRow.Float(result switch
            {
                eRESULT.WINNER => "ELO_WIN_FACTOR",
                eRESULT.DRAW => "ELO_DRAW_FACTOR",
                _ => "ELO_LOSE_FACTOR"
            });
        int change = (int)MathF.Round(MaxPointsChange * (score - expected)), min = PointsRow.Int("LP_POINT_MIN");
        return result switch { eRESULT.WINNER => Math.Max(change, min), eRESULT.DRAW => change, _ => Math.Min(change, -min) };
    }

    public void GetInfo(Player player, sGAME_REQ_TEAM_RANK_DEFENCE_DECK request, sGAME_ANS_TEAM_RANK_DEFENCE_DECK answer) =>
        answer.teamRankingDefenceInfo = TeamDefence.Of(player.Account);

    public void SetDefence(Player player, sGAME_REQ_TEAM_RANK_DEFENCE_SET request, sGAME_ANS_TEAM_RANK_DEFENCE_SET answer)
    {
        TEAMRANKING_DEFENCE_INFO defence = answer.teamRankingDefenceInfo = request.teamRankingDefenceInfo;
        eCHAR_TYPE[] golfers = [.. TeamDeck.Unpack(defence).Where(static golfer => golfer != eCHAR_TYPE.NONE).Distinct()];
        if (golfers.Length == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        Characters.RequireOwned(player.Account, golfers);
        if (defence.caddieType != eCADDIE_TYPE.NONE && player.Account.All<CADDIE_INFO>()[(long)defence.caddieType] is null)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        TeamStanding standing = seasons.GetStanding(player);
        DateTime begin = TeamSeasons.Times.GetStart(standing.Info.seasonId);
        standing.PastDefences = [.. standing.PastDefences.Where(past => past.Until > begin)
            .Append(new PastDefence(clock.Now, TeamDefence.Of(player.Account))).TakeLast(MaxPastDefences)];
        player.Account.All<TeamStanding>().Put(0, standing);
        player.Account.All<TEAMRANKING_DEFENCE_INFO>().Put(0, defence);
    }

    /// <summary>The first tickets of a day cost gold, the next ones gems.</summary>
    public void BuyTicket(Player player, sGAME_REQ_TEAM_RANK_BUY_TICKET request, sGAME_ANS_TEAM_RANK_BUY_TICKET answer)
    {
        TeamStanding standing = seasons.GetStanding(player);
        int boughtToday = standing.Info.ticketBuyCount, goldLimit = TicketRow.Int("TICKET_BUY_GOLD_LIMITE");
        if (boughtToday >= goldLimit + TicketRow.Int("TICKET_BUY_CASH_LIMITE"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_SHOP_BUY_ACCOUNT_LIMIT_OVER);
        answer.remainMoneyType = boughtToday < goldLimit ? eITEM_TYPE.GOLD : eITEM_TYPE.CASH;
        answer.remainMoney =
            Checkout.Take(player.Account, answer.remainMoneyType,
                TicketRow.Int(boughtToday < goldLimit ? "TICKET_BUY_GOLD_COST" : "TICKET_BUY_CASH_COST"));
        answer.buyTicket = Grant.Pay(player.Account, new Payment(eITEM_TYPE.TICKET, 1, TicketId)).Single();
        standing.Info.ticketBuyCount++;
        player.Account.All<TeamStanding>().Put(0, standing);
    }

    public void Pay(Player player, sGAME_REQ_TEAM_RANK_SEASON_REWARD request, sGAME_ANS_TEAM_RANK_SEASON_REWARD answer)
    {
        TeamStanding standing = seasons.GetStanding(player);
        if (request.reqSeasonId == 0 || standing.Info.lastSeasonId != request.reqSeasonId)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EQUAL_SEASONID);
        answer.reqSeasonId = request.reqSeasonId;
        answer.rewardItem = Grant.Pay(player.Account, TeamSeasons.GetSeasonReward(standing.Info));
        standing.Info.lastSeasonId = 0;
        player.Account.All<TeamStanding>().Put(0, standing);
    }

    public void Pay(Player player, sGAME_REQ_TEAM_RANK_PROGRESS_REWARD request, sGAME_ANS_TEAM_RANK_PROGRESS_REWARD answer)
    {
        TeamStanding standing = seasons.GetStanding(player);
        if (standing.Info.seasonId != request.reqSeasonId) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EQUAL_SEASONID);
        answer.rewardItem = [Grant.Pay(player.Account, TeamSeasons.GetProgressReward(standing.Info, request.rewardId))];
        (answer.reqSeasonId, answer.rewardId) = (request.reqSeasonId, standing.Info.progressRewardId = request.rewardId);
        player.Account.All<TeamStanding>().Put(0, standing);
    }
}
