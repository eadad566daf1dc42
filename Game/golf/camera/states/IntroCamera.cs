using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Shows a hole before it is played: from the flag back along the fairway, down to the golfer. On the first tee the golfer arrives, and that is
/// what one looks at.
/// </summary>
sealed class IntroCamera : CameraBaseState
{
    const float FlagDistance = 22f;
    const float LeastHeight = 1f;

    /// <summary>Metres above the green at which the way begins, and at which it may begin where trees stand in it.</summary>
    const float UsualHeight = 6f, MostHeight = 30f;

    /// <summary>So long a golfer takes from the club on its shoulder to the address, where the eye then finds it.</summary>
    const float TeeOffSeconds = 3.4f;

    float time;
    float height;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        time = 0f;
        height = UsualHeight;
        while (height <= MostHeight && !IsFree()) height += 2f;
        if (height > MostHeight) height = UsualHeight; // what is in the way reaches over the golfer
        Update();
    }

    public override void Update()
    {
        if (Golfer is not { } golfer) return;
        float before = time;
        time = golfer.PlayerState == PLAYERSTATE.PS_INTRO ? golfer.GetStateTime() : time + Eye.m_fRuntime; // both arrive together
        if (!CPlayer.IsArrivalSeen || time <= CameraDirection.ArrivalTime)
        {
            const float Late = CameraDirection.IntroPlayTime - TeeOffSeconds;
            if (before < Late && time >= Late && golfer.m_eClubGroup <= eCLUB_GROUP.CG_WOODS && !CPlayer.IsArrivalSeen)
                golfer.PlayDirectingAnimation(PLAYERANIMATION.PA_TEEOFF_APPEAR, crossFade: true);
            FlyOver(time / CameraDirection.IntroPlayTime);
            return;
        }
        if (before <= CameraDirection.ArrivalTime)
        {
            Dissolve.Begin(CConst.CAMERA_FADE_TIME);
            UIWindowManager.Instance?.InGame?.UIGameBaseActive(false, typeof(UIHoleStart)); // it would lie over the golfer's face
        }
        Portrait(golfer);
    }

    void Portrait(CPlayer golfer)
    {
        Transform body = golfer.Transform;
        Eye.MovePos(body.Point(new Vector3(0.9f - time * 0.05f, 1.05f, 2.4f)));
        Eye.LookAtPos(body.Position + Vector3.UnitY * 0.85f);
    }

    /// <summary>The ground around a place on the way, without its steps and ridges: the eye glides over them.</summary>
    static float Relief(Vector3 begin, Vector3 end, float share)
    {
        const int Samples = 12;
        const float Reach = 0.15f;
        float sum = 0f;
        for (int i = 0; i < Samples; i++)
            sum += CTerrain.Instance.GetTerrainHeight(Vector3.Lerp(begin, end, Math.Clamp(share + Reach * (2f * i / (Samples - 1) - 1f), 0f, 1f)));
        return sum / Samples;
    }

    /// <summary>Whether no tree and no house stands in the way. Things are only met from outside, so both directions are tried.</summary>
    bool IsFree()
    {
        const int Steps = 40;
        Vector3 before = PlaceAt(0f);
        for (int i = 1; i <= Steps; i++)
        {
            Vector3 next = PlaceAt((float)i / Steps);
            if (!CameraStand.IsFree(before, next) || !CameraStand.IsFree(next, before)) return false;
            before = next;
        }
        return true;
    }

    /// <summary>The eye's place after a share of the way.</summary>
    Vector3 PlaceAt(float share)
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        Vector3 end = CameraManager.GetStartPosition();
        Vector3 back = BallMaths.UnitXZ(end - cup);
        Vector3 begin = cup + back * FlagDistance + new Vector3(back.Z, 0f, -back.X) * FlagDistance * 0.45f;
        Vector3 eye = Vector3.Lerp(begin, end, share);
        float above = height + 44f * share * (1f - share);
        eye.Y = share < 1f ? Relief(begin, end, share) + above + (end.Y - Relief(begin, end, 1f) - height) * share : end.Y;
        eye.Y = MathF.Max(eye.Y, terrain.GetTerrainHeight(eye) + LeastHeight);
        return eye;
    }

    void FlyOver(float share)
    {
        share = Blending.Smooth(0f, 1f, share);
        Eye.MovePos(PlaceAt(share));
        Vector3 cup = CTerrain.Instance.GetHolePos(), end = CameraManager.GetStartPosition();
        Vector3 look = Golfer is { } golfer ? CameraManager.GetLookAtTowardTargetPos(end, cup, golfer.m_eClubType) : cup;
        Eye.LookAtPos(Vector3.Lerp(cup + Vector3.UnitY * 1.5f, look, share));
    }
}
