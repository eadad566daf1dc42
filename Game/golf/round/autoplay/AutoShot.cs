using System.Collections;

namespace Plumefrolic;

/// <summary>Plays a perfect shot into the cup without aim or press, so that testers don't have to wait for a lucky one.</summary>
static class AutoShot
{
    [CheatMenu("Cheat/InGame/AutoShot")]
    static void StartAutoShot()
    {
        if (CPlayerManager.MyPlayerInstance() is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM } golfer)
            golfer.StartRoutine(Play(golfer));
    }

    static IEnumerator Play(CPlayer golfer)
    {
        var finder = new AutoShotFinder(golfer);
        for (IEnumerator search = finder.FindShotIntoCup(); search.MoveNext();) yield return null;
        if (golfer.PlayerState != PLAYERSTATE.PS_AIM) yield break;
        golfer.AimAt(finder.Aim);
        CGauge gauge = CGauge.Instance;
        gauge.m_fPowerPercent = (Target.Instance?.m_fPinRatio ?? 1f) * 100f;
        gauge.SetCursorTime(gauge.GetCursorTime(eIMPACT_ZONE.PERFECT, 0f, isEarly: false));
        gauge.CatchImpactZone(randomgauge: false);
        golfer.StartShot();
    }
}
