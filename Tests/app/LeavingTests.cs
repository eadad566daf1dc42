using Engine;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Players who turn away from the game, or close its window.</summary>
public sealed class LeavingTests : GolferTest
{
    [Fact]
    public void Nothing_is_lost_to_a_glance_elsewhere_or_a_wrong_click()
    {
        Golfer.ShotButtonAction();
        Pilot.Until("the gauge runs", static () => Golfer.PlayerState == PLAYERSTATE.PS_ACCURACY);
        Loop.Pause(true);
        Pilot.Seconds(5f);
        Assert.Equal(PLAYERSTATE.PS_AIM, Golfer.PlayerState);
        Loop.Pause(false);

        UIManager.Instance!.AllBlockInteractableQ4Button(true); // as guides do
        Loop.AskToQuit();
        Pilot.Seconds(0.5f);
        Assert.False(Loop.QuitRequested);
        Pilot.Tap("UIPopupQuit/OnClickStay");
        Assert.False(UIManager.Instance.EnableQ4Buttons); // the guide leads on
        Pilot.Seconds(0.5f);
        Loop.AskToQuit();
        Pilot.Seconds(0.5f);
        Assert.False(Loop.QuitRequested);
        Loop.AskToQuit();
        Assert.True(Loop.QuitRequested);
    }

    /// <summary>It would lose what the gauge's first pass is worth, and time.</summary>
    [Fact]
    public void A_golfer_that_plays_alone_swings_on_unseen()
    {
        Golfer.AutoPlayer.IsAutoPlaying = true;
        Pilot.Until("the gauge runs", static () => Golfer.PlayerState == PLAYERSTATE.PS_ACCURACY, 60f);
        Loop.Pause(true);
        Assert.Equal(PLAYERSTATE.PS_ACCURACY, Golfer.PlayerState);
        Loop.Pause(false);
    }
}
