using System.Numerics;

namespace Plumefrolic;

/// <summary>A look at the golfer's joy or grief, or at a ball on the edge of the cup, that takes the place of every other view.</summary>
sealed class CeremonyView(CAMERA_CEREMONY kind)
{
    float time;

    public void Update(CameraManager eye, CPlayer golfer, float runtime)
    {
        time += runtime;
        if (kind == CAMERA_CEREMONY.CEREMONY_HOLECUP) LookAtCup(eye, golfer);
        else Portray(eye, golfer.Transform);
    }

    void LookAtCup(CameraManager eye, CPlayer golfer)
    {
        Vector3 cup = CTerrain.Instance.GetHolePos();
        Vector3 back = BallMaths.UnitXZ(golfer.m_sBallSourcePosition - cup);
        Vector3 aside = Vector3.Transform(back, Turn.About(Vector3.UnitY, 140f));
        eye.MovePos(cup + aside * 1.15f + Vector3.UnitY * 0.55f);
        eye.LookAtPos(Vector3.Lerp(cup, golfer.GetBallPos(), 0.3f) + Vector3.UnitY * 0.05f);
        eye.SetFOV(CameraDirection.PuttFOV);
    }

    /// <summary>The golfer stays put; the eye drifts a little, so that the picture lives.</summary>
    void Portray(CameraManager eye, Transform body)
    {
        eye.MovePos(body.Point(new Vector3(0.9f - time * 0.06f, 1.05f, 2.6f)));
        eye.LookAtPos(body.Position + Vector3.UnitY * 0.85f);
        eye.SetFOV(CameraDirection.CameraFOV - 8f);
    }
}
