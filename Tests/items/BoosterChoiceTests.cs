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
        IReadOnlyList<BoosterBaseInfo> match = boosters.GetBoosters(eTOTAL_GAME_MODE.MATCH);
        match[0].IsBoostOn = true;
        List<BOOSTER_INFO> sent = boosters.MakeBoosterInfoToServer();
        match[1].IsBoostOn = true;
        boosters.Confirm(sent);
        Assert.True(match[0].IsBoostOn && match[1].IsBoostOn);
        boosters.RevertToServer();
        Assert.True(match[0].IsBoostOn && !match[1].IsBoostOn);
    }
}
