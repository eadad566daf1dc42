using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The number of strokes on the hole, in the colour of the resulting score. A new number slides in with sparks and replaces the old one.
/// </summary>
public sealed class UIStrokeCount : Component
{
    /// <summary>The distance from which a number slides in, and its acceleration.</summary>
    const float Way = 40f, Acceleration = 4800f;

    static readonly Color COLOR_SHOT_COUNT_UNDER_PAR = Color.Parse("#D571FF");
    static readonly Color COLOR_SHOT_COUNT_PAR = Color.Parse("#60FFEE");
    static readonly Color COLOR_SHOT_COUNT_OVER_PAR = Color.White;

    public Lettering m_sCurShotCount;
    public Lettering m_sChangedShotCount;
    public SceneObject objParticleAsHoleShotCount;

    int? shown;

    public void Show(int strokes)
    {
        int? before = shown;
        shown = strokes;
        Write(m_sCurShotCount, strokes);
        if (before is not { } old || old >= strokes || !Object.ActiveInScene) return;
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
        float way = 0f;
        for (float time = 0f; way < Way; time += Clock.Delta)
        {
            way = Acceleration * time * time / 2f;
            (m_sCurShotCount.Rect.Shift, m_sChangedShotCount.Rect.Shift) = (new Vector2(way - Way, 0f), new Vector2(way, 0f));
            yield return null;
        }
        Rest();
    }

    protected override void OnDisabled()
    {
        Rest();
        objParticleAsHoleShotCount.Active = false;
    }

    void Rest()
    {
        m_sCurShotCount.Rect.Shift = Vector2.Zero;
        m_sChangedShotCount.Object.Active = false;
    }
}
