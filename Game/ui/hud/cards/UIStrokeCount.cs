using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The number of strokes on the hole, in the colour of the resulting score. A new number slides in with sparks and replaces the old one.
/// </summary>
public sealed class UIStrokeCount : Component
{
    /// <summary>The distance from which a number slides in, and its acceleration.</summary>
    const float SlideDistance = 40f, SlideAcceleration = 4800f;

    static readonly Color COLOR_SHOT_COUNT_UNDER_PAR = Color.Parse("#D571FF");
    static readonly Color COLOR_SHOT_COUNT_PAR = Color.Parse("#60FFEE");
    static readonly Color COLOR_SHOT_COUNT_OVER_PAR = Color.White;

    public Lettering m_sCurShotCount;
    public Lettering m_sChangedShotCount;
    public SceneObject objParticleAsHoleShotCount;

    int? displayedStrokes;

    public void Show(int strokes)
    {
        int? previousStrokes = displayedStrokes;
        displayedStrokes = strokes;
        Write(m_sCurShotCount, strokes);
        if (previousStrokes is not { } old || old >= strokes || !Object.ActiveInScene) return;
        Write(m_sChangedShotCount, old);
        objParticleAsHoleShotCount.Active = false;
        objParticleAsHoleShotCount.Active = true;
        StopAllRoutines();
        StartRoutine(SlideIn());
    }

    static void Write(Lettering number, int strokes)
    {
        number.Content = $"{strokes}";
        eSCORE score = CUtil.GetScore(strokes);
        number.Color = score < eSCORE.SCORE_PAR ? COLOR_SHOT_COUNT_UNDER_PAR
            : score is eSCORE.SCORE_PAR or eSCORE.SCORE_NONE ? COLOR_SHOT_COUNT_PAR : COLOR_SHOT_COUNT_OVER_PAR;
    }

    IEnumerator SlideIn()
    {
        m_sChangedShotCount.Object.Active = true;
        float distance = 0f;
        for (float time = 0f; distance < SlideDistance; time += Clock.Delta)
        {
            distance = SlideAcceleration * time * time / 2f;
            (m_sCurShotCount.Rect.Shift, m_sChangedShotCount.Rect.Shift) = (new Vector2(distance - SlideDistance, 0f),
                new Vector2(distance, 0f));
            yield return null;
        }
        EndSlide();
    }

    protected override void OnDisabled()
    {
        EndSlide();
        objParticleAsHoleShotCount.Active = false;
    }

    void EndSlide()
    {
        m_sCurShotCount.Rect.Shift = Vector2.Zero;
        m_sChangedShotCount.Object.Active = false;
    }
}
