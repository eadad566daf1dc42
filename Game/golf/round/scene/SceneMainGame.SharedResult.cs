using System.Collections;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The end of a round that several people have shared. Its server says how it ended for the player.</content>
public sealed partial class SceneMainGame
{
    Routine? sharedResult;

    /// <summary>Whether the server has sent the result. It sends nothing more about the round afterwards.</summary>
    public static bool IsSharedRoundOver => Matches.mResultInfo is not null;

    /// <summary>Seconds to watch the end of the last hole.</summary>
    static float SharedResultDelay =>
        Room.IsSwitchMatchGame ? SWITCHMATCH_HOLE_OUT_DELAY_TIME
        : Room.IsClanWarMatchMode ? CLANWAR_HOLE_LOADING_DELAY_TIME
        : Room.IsMultiFriendlyMatchGame ? MULTI_FRIENDLY_MATCH_HOLE_LOADING_DELAY_TIME
        : MATCH_HOLE_LOADING_DELAY_TIME;

    void OnGameNotGameResult(sGAME_NOT_GAME_RESULT msg)
    {
        SharedRoundMemory.Close();
        GameEngine.CancelNextHole(); // a player left before it began
        sharedResult?.Stop();
        sharedResult = GameEngine.StartRoutine(GameResult());
    }

    IEnumerator GameResult()
    {
        yield return Wait.Seconds(SharedResultDelay);
        SoundManager.Instance?.PlayBGMForMenuAndCourse("INGAME_RESULT", loop: true);
        HudTexts?.HideAllResultUI();
        ShowRoundResult();
    }
}
