using System.Globalization;
using static NetMessage.eSERVER_GAME_REQ;
using static Plumefrolic.Cheats;

namespace Plumefrolic;

/// <summary>Lets testers set their standings without playing for them.</summary>
static class ProgressCheats
{
    [CheatMenu("Cheat/Match/SetPoints", Help = "Points of ranked matches")]
    static void SetMatchPoints(string ladderPoint) => SetPoints(eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE, ladderPoint);

    [CheatMenu("Cheat/SwitchMatch/Set LP", Help = "Points of switch matches")]
    static void SetSwitchPoints(string ladderPoint) => SetPoints(eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE, ladderPoint);

    /// <summary>Writes the points to the log.</summary>
    [CheatMenu("Cheat/SwitchMatch/Get LP")]
    static void GetSwitchPoints()
    {
        Network.ForgetInformation(GAME_REQ_MATCH_INFO);
        Network.networkInfoHelper.RequestInfos([GAME_REQ_MATCH_INFO],
            static () => Log.Info($"Points of switch matches: {Matches.mMatchInfo?.switchMatchLp ?? 0}"));
    }

    [CheatMenu("Cheat/Match/SetCoin", Help = "Coins in the box of ranked matches")]
    static void SetCoins(string coin) => SendAndRefresh(new sGAME_REQ_CHEAT_SET_COIN { coin = (ushort)Number(coin) }, GAME_REQ_MATCH_INFO);

    [CheatMenu("Cheat/Match/SetCoinGauge", Help = "How many coins matches can still bring")]
    static void SetCoinGauge(string coinGauge) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_SET_COINGAUGE { coinGauge = (ushort)Number(coinGauge) }, GAME_REQ_MATCH_INFO);

    [CheatMenu("Cheat/Clan/Set Clan Score", Help = "The clan's total score: your own points change to match it")]
    static void SetClanScore(string scoreText) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_CLUB_RANK { clubScore = Number(scoreText) }, GAME_REQ_MATCH_INFO);

    static void SetPoints(eCHANNEL_TYPE ladder, string points) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_LADDER_POINT { channelType = ladder, ladderPoint = (ushort)Number(points) },
            GAME_REQ_MATCH_INFO);

    [CheatMenu("Cheat/1_SingleMode/5_MaxDivisionSet", Help = "The highest division that is open")]
    static void OpenDivision(string division) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_SINGLE_LEAGUE_MAXDIVISION_SET { maxDivisionIndex = Number(division) },
            GAME_REQ_SINGLE_LEAGUE_INFO);

    [CheatMenu("Cheat/1_SingleMode/1_ReqLeagueInfo")]
    static void AskForLeague() => RequestAgain(GAME_REQ_SINGLE_LEAGUE_INFO);

    /// <summary>The server pays only when a season is over.</summary>
    [CheatMenu("Cheat/1_SingleMode/1_Reward")]
    static void AskForPrizes() => Network.GAME_REQ_SINGLE_LEAGUE_REWARD();

    [CheatMenu("Cheat/2_TriMode/Set Cleared Stage", Help = "The last stop that is cleared; 0 for none")]
    static void ClearStage(string stageID) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_TRI_MODE_STAGE_CLEAR { stageID = (byte)Number(stageID) }, GAME_REQ_TRI_MODE_INFO);

    [CheatMenu("Cheat/Tour/Result", Help = "The best round by par, its bird points")]
    static void SetTourResult(string score, string birdPoint) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_SET_TOUR_SCORE { score = Number(score), birdPoint = Number(birdPoint) }, GAME_REQ_TOUR_INFO,
            static () => UIWindowManager.Instance?.GetMenu<UICompetition>()?.RefreshRanks(UICompetition.STATE.MAIN));

    [CheatMenu("Cheat/EventMode/TicketFull", Help = "A ticket of EVENT_MODE_TICKET_TABLE")]
    static void FillTickets(string ticketID) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_EVENT_MODE_TICKET_FULL { ticketID = Number(ticketID) }, GAME_REQ_EVENT_MODE_INFO);

    [CheatMenu("Cheat/Pride/Set", Help = "A trophy of PRIDE_TABLE, and your progress, or True to complete it")]
    static void SetPride(string prideId, string progress) => Network.Send(new sGAME_REQ_CHEAT_SET_PRIDE
    {
        prideId = byte.Parse(prideId, CultureInfo.InvariantCulture), complete = bool.TryParse(progress, out bool isComplete) && isComplete,
        progress = isComplete
            ? (ushort)0 : (ushort)Number(progress),
    });

    [CheatMenu("Cheat/Golfer/Level", Help = "A name of eCHAR_TYPE, the level")]
    static void SetLevel(string golfer, string level) => Network.Send(new sGAME_REQ_CHEAT_CHAR_LEVEL_UP
    {
        charIndex = (byte)Enum.Parse<eCHAR_TYPE>(golfer, ignoreCase: true), changeLevel = Number(level),
    });

    /// <summary>The server reports the new level, as it does after a round.</summary>
    [CheatMenu("Cheat/Captain/Level", Help = "The level")]
    static void SetCaptainLevel(string level) => Network.Send(new sGAME_REQ_CHEAT_LEVELUP { level = (byte)Number(level) });

    [CheatMenu("Cheat/Golfer/SkillPoints", Help = "A name of eCHAR_TYPE, points for skills, points for its nature")]
    static void SetSkillPoints(string golfer, string skillPoint, string naturePoint) =>
        SendAndRefresh(new sGAME_REQ_CHEAT_SET_CHAR_SKILL_POINT
        {
            charIndex = (byte)Enum.Parse<eCHAR_TYPE>(golfer, ignoreCase: true), skillPoint = Number(skillPoint),
            naturePoint = Number(naturePoint),
        }, GAME_REQ_CHARLIST_INFO);

    [CheatMenu("Cheat/Caddie/Level", Help = "A name of eCADDIE_TYPE, the level")]
    static void SetCaddieLevel(string caddie, string level) => SendAndRefresh(new sGAME_REQ_CHEAT_SET_CADDIE_LEVEL
    {
        caddieSlot = (byte)Enum.Parse<eCADDIE_TYPE>(caddie, ignoreCase: true), caddieLevel = (byte)Number(level),
    }, GAME_REQ_CADDIE_INFO);

    [CheatMenu("Cheat/Costume/ShowAllCaddieCostume")]
    static void GetCaddieClothes() => SendAndRefresh(new sGAME_REQ_CHEAT_SET_ALL_CADDIE_COSTUME { isActive = true }, GAME_REQ_CADDIE_INFO);

    [CheatMenu("Cheat/Costume/ShowAllCharacterCostume")]
    static void GetClothes() => SendAndRefresh(new sGAME_REQ_CHEAT_SET_ALL_COSTUME { isActive = true }, GAME_REQ_COSTUME_INFO);

    /// <summary>Changes something on the server and requests the new state.</summary>
    static void SendAndRefresh(AsyncSocketClass request, eSERVER_GAME_REQ changedInformation, Action? onRefreshed = null)
    {
        Network.Send(request);
        RequestAgain(changedInformation, onRefreshed);
    }

    static void RequestAgain(eSERVER_GAME_REQ information, Action? onRefreshed = null)
    {
        Network.ForgetInformation(information);
        Network.networkInfoHelper.RequestInfos([information], onRefreshed ?? (static () => { }));
    }

    /// <summary>Only shows the popup.</summary>
    [CheatMenu("Cheat/TeamRank/TeamMatchSeasonResult", Help = "The place, the points")]
    static void ShowTeamSeason(string rank, string ladderPoint) => UIWindowManager.Instance?.ShowPopupTeamMatchSeasonResult([],
        new TEAMRANKING_INFO
        {
            rank = Number(rank), ladderPoint = Number(ladderPoint), beforeRank = Number(rank),
            beforeLadderPoint = Number(ladderPoint)
        });

    [CheatMenu("Cheat/TeamRank/TeamRankFinish")]
    static void ShowTeamFinish() => TeamMatches.ShowFinish();
}
