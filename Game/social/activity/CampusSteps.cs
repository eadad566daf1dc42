/*
 * Runs tutorial steps against the world of the campus menu. The camera steps act once and complete
 * at once, even if their values can't be read, so that the tutorial goes on. EnablePlace instead
 * stays current until the right place is clicked.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Tutorial steps on the campus. They are skipped in other menus.</summary>
static class CampusSteps
{
    /// <summary>
    /// Null while there is no campus menu, which is what makes the steps skip their work.
    /// </summary>
    static TeamActivityWorldTouchController? World => UIWindowManager.Instance?.GetMenu<UITeamActivityMain>()?.m_World;

    /// <summary>Waits until the player clicks a place, and blocks all others.</summary>
    public static void EnablePlace(TutorialStep step)
    {
        if (World is not { } world || !step.Values.TryReadEnum(0, out eCAMPUS_PLACE place))
        {
            step.Complete();
            return;
        }
        step.MakeCurrent();
        world.OnlyPlace = place;
        world.OnClickPlaceCallback += OnPlacePressed;
        // Captures the world found above instead of asking for World again, so the limit and the
        // callback are removed from the same object that got them.
        step.AddCleanup(() =>
        {
            world.OnlyPlace = null;
            world.OnClickPlaceCallback -= OnPlacePressed;
        });
        UIManager.Instance?.RemoveGameTouchBlock(ScreenSteps.BlockReason);

        void OnPlacePressed(eCAMPUS_PLACE pressedPlace)
        {
            // Other places don't complete the step.
            if (pressedPlace == place) step.Complete();
        }
    }

    public static void MoveCamera(TutorialStep step)
    {
        if (step.Values.TryRead(0, out float x) && step.Values.TryRead(1, out float y)) World?.MoveCamera(new Vector2(x, y));
        step.Complete();
    }

    public static void DragCamera(TutorialStep step)
    {
        if (step.Values.TryRead(0, out float x) && step.Values.TryRead(1, out float y) && step.Values.TryRead(2, out float factor))
            World?.SetTargetDelta(new Vector2(x, y), factor);
        step.Complete();
    }
}
