/*
 * Checks that a server's answer confirms the boosters that were sent, not those switched on by
 * then.
 */
using NetMessage;
using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

public sealed class BoosterChoiceTests : WorldTest
{
    /// <summary>The window of the boosters may already be open again when the server answers the first choice.</summary>
    [Fact]
    public void A_late_answer_does_not_undo_a_newer_choice()
    {
        GameProgram.OpenContent(TextWriter.Null);
        BoosterDataManager boosters = BoosterDataManager.Instance;
        IReadOnlyList<BoosterBaseInfo> matchBoosters = boosters.GetBoosters(eTOTAL_GAME_MODE.MATCH);
        matchBoosters[0].IsBoostOn = true;
        // This list holds the first booster alone. Confirming it later must leave the second one
        // on, but reverting must switch it off, as the server never confirmed it.
        List<BOOSTER_INFO> sentBoosters = boosters.MakeBoosterInfoToServer();
        matchBoosters[1].IsBoostOn = true;
        boosters.Confirm(sentBoosters);
        Assert.True(matchBoosters[0].IsBoostOn && matchBoosters[1].IsBoostOn);
        boosters.RevertToServer();
        Assert.True(matchBoosters[0].IsBoostOn && !matchBoosters[1].IsBoostOn);
    }
}
