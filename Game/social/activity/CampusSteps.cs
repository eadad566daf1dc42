using System.Numerics;

namespace Plumefrolic;

/// <summary>Tutorial steps on the campus. They are skipped in other menus.</summary>
static class CampusSteps
{
    static TeamActivityWorldTouchController? World => UIWindowManager.Instance?.GetMenu<UITeamActivityMain>()?.m_World;

    /// <summary>Waits until the player clicks a place, and blocks all others.</summary>
    public static void EnablePlace(TutorialStep step)
    {
        if (World is not { } world || !step.Values.Name(0, out eCAMPUS_PLACE place))
        {
            step.Done();
            return;
        }
        step.MakeCurrent();
        world.OnlyPlace = place;
        world.OnClickPlaceCallback += Press;
        step.Until(() =>
        {
            world.OnlyPlace = null;
            world.OnClickPlaceCallback -= Press;
        });
        UIManager.Instance?.RemoveGameTouchBlock(ScreenSteps.BlockReason);

        void Press(eCAMPUS_PLACE pressed)
        {
            if (pressed == place) step.Done();
        }
    }

    public static void MoveCamera(TutorialStep step)
    {
        if (step.Values.Read(0, out float x) && step.Values.Read(1, out float y)) World?.MoveCamera(new Vector2(x, y));
        step.Done();
    }

    public static void DragCamera(TutorialStep step)
    {
        if (step.Values.Read(0, out float x) && step.Values.Read(1, out float y) && step.Values.Read(2, out float factor))
            World?.SetTargetDelta(new Vector2(x, y), factor);
        step.Done();
    }
}
