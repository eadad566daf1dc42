namespace Plumefrolic;

/// <content>Rounds that end before their last hole because the player quits or restarts.</content>
public sealed partial class CNetwork
{
    /// <summary>Quits the current round. The scene returns to the menus once the server has answered.</summary>
    public void NetworkForceExitProcessInGame()
    {
        (Scene as SceneMainGame)?.SetPendingReport(NetworkForceExitProcessInGame);
        SendRoundResult(bGiveup: true);
    }

    /// <summary>Leaves the running round to play it again at once.</summary>
    public void NetworkForceRestartProcessInGame()
    {
        (Scene as SceneMainGame)?.SetPendingReport(NetworkForceRestartProcessInGame);
        GameEngine.ingameSingleRestartByMyself = true;
        SendRoundResult(bGiveup: true);
    }

    /// <summary>Ends a round that was left unfinished in an earlier run.</summary>
    public void ReqSingleGameResultForGiveUp()
    {
        RoundSave.ReapplySpentItems();
        // near-pin games use up a try, even if this device has no record of them
        ForgetInformation(eSERVER_GAME_REQ.GAME_REQ_SINGLE_LEAGUE_PLAY_INFO);
        // without a confirmed start, only the server knows which match it is
        if (RoundSave.LoadedMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING && !RoundSave.IsUnconfirmed)
        {
            SendTeamMatchResult(eRESULT.GIVEUP, new TeamMatchSide(Login.teamName, Login.playerID, 0, 0), new TeamMatchSide("", 0, 0, 0),
                record: null, RoundSave.LoadedKey).Await();
            return;
        }
        Send(RoundSave.LoadedMode switch
        {
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE =>
                new sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT
                {
                    isGiveUp = true,
                    singleGameKey = RoundSave.LoadedKey,
                    gameType = eSINGLE_LEAGUE_GAME_TYPE.MAX,
                    useSpendItem = RoundSave.GetSpendRecordFromLoadData(),
                },
            _ => new sGAME_REQ_SINGLE_GAME_RESULT
            {
                @params =
                {
                    isGiveUp = true,
                    singleGameKey = RoundSave.LoadedKey,
                    singleGameResult = RoundSave.MakeResultFromLoadData(),
                    holeInfo = [.. RoundSave.GetLoadedHoleInfoList()],
                    holePlayInfos = [.. RoundSave.GetLoadedHoleInfoSingleGameInList()],
                    useSpendItem = RoundSave.GetSpendRecordFromLoadData(),
                },
            },
        }).Await();
    }
}
