using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Plays a golfer's shots without anybody's touch: for the computer, or for a player who would rather watch. It presses the same button as
/// a player, so nothing else needs to know.
/// </summary>
public sealed class CAutoPlayer : Component
{
    /// <summary>Seconds in which one sees where the ball lies.</summary>
    const float Look = 1.2f;

    /// <summary>The gauge is stopped where it is if its cursor never comes to the chosen place.</summary>
    const float LongestSwing = 8f;

    const float PuttWaver = 1.8f;
    const float PuttShare = 0.12f;

    // An opponent that always aims well would be no fun.
    const float ShotWaver = 1.2f;
    const float ShotShare = 0.04f;

    readonly AimSearch search = new();
    CPlayer? golfer;
    Routine? playing;

    CPlayer Player => golfer ??= Object.Get<CPlayer>()!;

    public bool IsAutoPlaying
    {
        get => playing is not null;
        set
        {
            playing?.Stop();
            playing = null;
            if (value) LeaveSpecialSkill();
            if (value && !RoomManager.Instance.IsObserverMode && Player.IsPlayedHere) playing = StartRoutine(AutoCoroutine());
            if (RoomManager.Instance.GetPlayerByVexaID(Player.mVexaID) is { } participant) participant.IsAutoPlaying = IsAutoPlaying;
            Player.FollowAutoPlay();
        }
    }

    bool MayShoot => Player is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM } && CEngine.Instance!.IsHoleStart();

    IEnumerator AutoCoroutine()
    {
        while (true)
        {
            yield return null;
            if (!MayShoot) continue;
            yield return Wait.Seconds(Look);
            if (!MayShoot) continue;
            search.Begin(Player);
            while (MayShoot && search.Step()) yield return null;
            if (!MayShoot) continue;
            Miss();
            Player.ShotButtonAction();
            eIMPACT_ZONE zone = ChooseZone();
            (float ratio, bool left) = (RandomSource.Shared.Range(0f, 1f), RandomSource.Shared.Chance(0.5f));
            while (Player.PlayerState is PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY)
            {
                yield return null;
                if (Player.PlayerState == PLAYERSTATE.PS_ACCURACY) StopGauge(zone, ratio, left);
            }
        }
    }

    void StopGauge(eIMPACT_ZONE zone, float ratio, bool left)
    {
        CGauge gauge = CGauge.Instance;
        if (!gauge.IsGaugeShotAble()) return;
        float place = gauge.GetCursorTime(zone, ratio, left);
        bool late = Player.GetStateTime() >= LongestSwing;
        if (gauge.GetCursorTime() > place && !late) return;
        if (!late) gauge.SetCursorTime(place);
        Player.ShotButtonAction();
    }

    /// <summary>A found skill is the player's to use, not to lose by a golfer that plays alone.</summary>
    void LeaveSpecialSkill()
    {
        if (!AutoSimulationManager.Instance.SimulationTable.CapsuleItemUse && Player.IsSkillTypeUse(SKILLTYPE.SPECIAL))
            Player.CancelSkill(Player.GetCurSkill(SKILLTYPE.SPECIAL));
    }

    /// <summary>The aim that was found is the best there is; nobody is that good each time.</summary>
    void Miss()
    {
        if (!Player.IsPutting())
        {
            if (!Player.m_bMyPlayer) search.Waver(ShotWaver, ShotShare);
        }
        else if (!AutoSimulationManager.Instance.IsPuttingHoleIn(Player.m_fHoleDistXZ, Player)) search.Waver(PuttWaver, PuttShare);
    }

    eIMPACT_ZONE ChooseZone() => AutoSimulationManager.Instance.GetShotResult(
        Player.m_eBallTerrainGroup, Player.GetPlayerStat(eABILITY_TYPE.IMPACT), CUtil.GetDistXZ(Player.GetBallPos(), Target.PinPosition),
        Player.GetAbility(eABILITY_EFFECT.AUTOPERFECTSHOTRATE) * 0.01f, Player.GetAbility(eABILITY_EFFECT.AUTONICESHOTRATE) * 0.01f);
}
