using System.Collections;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The end of a round that several people have shared. Its server says how it ended for the player.</content>
public sealed partial class SceneMainGame
{
    Routine? sharedResult;

    /// <summary>From then on the server owes the round nothing more, not even a word.</summary>
    public static bool IsSharedRoundOver => Matches.mResultInfo is not null;

    /// <summary>Seconds in which the end of the last hole is seen.</summary>
    static float UntilSharedResult =>
        Room.IsSwitchMatchGame ? SWITCHMATCH_HOLE_OUT_DELAY_TIME
        : Room.IsClanWarMatchMode ? CLANWAR_HOLE_LOADING_DELAY_TIME
        : Room.IsMultiFriendlyMatchGame ? MULTI_FRIENDLY_MATCH_HOLE_LOADING_DELAY_TIME
        : MATCH_HOLE_LOADING_DELAY_TIME;

    void OnGameNotGameResult(sGAME_NOT_GAME_RESULT msg)
    {
        SharedRoundMemory.Close();
        Engine.CancelNextHole(); // somebody has left before it
        sharedResult?.Stop();
        sharedResult = Engine.StartRoutine(GameResult());
    }

    IEnumerator GameResult()
    {
        yield return Wait.Seconds(UntilSharedResult);
        SoundManager.Instance?.PlayBGMForMenuAndCourse("INGAME_RESULT", loop: true);
        Words?.HideAllResultUI();
        ShowRoundResult();
    }
}
