/*
 * Announces a started job with its name, place, scene and optional sound, then closes after five
 * seconds. OnEnter fills the window and starts CloseAfterDelay, which blocks input for the first
 * second and waits out the rest.
 */
using System.Collections;

namespace Plumefrolic;

/// <summary>Briefly shows the place when work begins.</summary>
public sealed class UIPopupTeamActivity : UIPopupBase
{
    const float InputBlockDuration = 1f, TotalDuration = 5f;

    public UIRect m_View;
    public Lettering m_activityText;
    public Q4Text m_placeText;

    /// <summary>
    /// Adding and removing the block must use the same key, so the object's name mustn't change
    /// while the window is open.
    /// </summary>
    string InputBlockReason => Object.Name;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        int activity = metadata.Get("activityId", 0);
        TeamActivityManager campus = Campus;
        m_activityText.Content = CTextData.GetText(campus.GetActivityNameKey(activity)).ToUpperInvariant();
        m_placeText.TextKey = campus.GetPlaceNameKey(campus.GetPlaceOfActivityId(activity));
        TeamActivity2DStateMachine.ShowIn(m_View, campus.GetPlaceOfActivityId(activity), isBeginning: true);
        if (campus.GetTeamActivityDirectingData(activity).m_startSound is { Length: > 0 } sound)
            SoundManager.Instance?.PlayGameSE(sound, 1f);
        StartRoutine(CloseAfterDelay());
    }

    /// <summary>Blocks input for a moment. After that, a click closes the window.</summary>
    IEnumerator CloseAfterDelay()
    {
        UIManager.Instance?.AddInputBlock(InputBlockReason);
        yield return Wait.Seconds(InputBlockDuration);
        UIManager.Instance?.RemoveInputBlock(InputBlockReason);
        // The first second has already passed, so 5 - 1 = 4 seconds remain.
        yield return Wait.Seconds(TotalDuration - InputBlockDuration);
        OnClose();
    }

    public override void OnExit()
    {
        base.OnExit();
        // Repeats the removal in case the window is left during the first second, before the
        // routine gets to its own.
        UIManager.Instance?.RemoveInputBlock(InputBlockReason);
    }
}
