namespace Plumefrolic;

/// <content>Rounds that end before their last hole, because the player wants out or a second try.</content>
public sealed partial class CNetwork
{
    /// <summary>Leaves the running round. The scene goes home when the server knows.</summary>
    public void NetworkForceExitProcessInGame()
    {
        (Scene as SceneMainGame)?.TellAgain(NetworkForceExitProcessInGame);
        TellRoundResult(bGiveup: true);
    }

    /// <summary>Leaves the running round to play it again at once.</summary>
    public void NetworkForceRestartProcessInGame()
    {
        (Scene as SceneMainGame)?.TellAgain(NetworkForceRestartProcessInGame);
        CEngine.Instance!.ingameSingleRestartByMyself = true;
        TellRoundResult(bGiveup: true);
    }

    /// <summary>Ends a round that was left unfinished in an earlier run.</summary>
    public void ReqSingleGameResultForGiveUp()
    {
        RoundSave.TellWhatWasSpent();
        // balls to the pin are a try, also where this device knows nothing of them
        ForgetInformation(eSERVER_GAME_REQ.GAME_REQ_SINGLE_LEAGUE_PLAY_INFO);
        // else only the server knows which match it is
        if (RoundSave.LoadedMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING && !RoundSave.IsUnheard)
        {
            TellTeamMatchResult(eRESULT.GIVEUP, new TeamMatchSide(Login.teamName, Login.playerID, 0, 0), new TeamMatchSide("", 0, 0, 0),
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
