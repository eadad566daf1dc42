using Engine;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Players who turn away from the game, or close its window.</summary>
public sealed class LeavingTests : GolferTest
{
    [Fact]
    public void A_glance_elsewhere_or_a_wrong_click_loses_nothing()
    {
        Golfer.ShotButtonAction();
        Pilot.WaitUntil("the gauge runs", static () => Golfer.PlayerState == PLAYERSTATE.PS_ACCURACY);
        Loop.Pause(true);
        Pilot.WaitSeconds(5f);
        Assert.Equal(PLAYERSTATE.PS_AIM, Golfer.PlayerState);
        Loop.Pause(false);

        UIManager.Instance!.AllBlockInteractableQ4Button(true); // as guides do
        Loop.RequestClose();
        Pilot.WaitSeconds(0.5f);
        Assert.False(Loop.QuitRequested);
        Pilot.Tap("UIPopupQuit/OnClickStay");
        Assert.False(UIManager.Instance.EnableQ4Buttons); // the guide continues
        Pilot.WaitSeconds(0.5f);
        Loop.RequestClose();
        Pilot.WaitSeconds(0.5f);
        Assert.False(Loop.QuitRequested);
        Loop.RequestClose();
        Assert.True(Loop.QuitRequested);
    }

    /// <summary>Otherwise, the bonus for the gauge's first pass would be lost, and time.</summary>
    [Fact]
    public void An_autoplaying_golfer_swings_on_unseen()
    {
        Golfer.AutoPlayer.IsAutoPlaying = true;
        Pilot.WaitUntil("the gauge runs", static () => Golfer.PlayerState == PLAYERSTATE.PS_ACCURACY, 60f);
        Loop.Pause(true);
        Assert.Equal(PLAYERSTATE.PS_ACCURACY, Golfer.PlayerState);
        Loop.Pause(false);
    }
}
