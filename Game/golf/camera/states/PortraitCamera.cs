using System.Numerics;

namespace Plumefrolic;

/// <summary>Looks the golfer in the face.</summary>
sealed class PortraitCamera : CameraBaseState
{
    float time;

    public override void Begin(CameraPose from) => time = 0f;

    public override CameraPose Look(CPlayer golfer, float runtime) => Portrait(golfer, (time += runtime) * 0.06f);

    /// <param name="drift">Metres that the eye has moved to the side, so that the picture lives.</param>
    public static CameraPose Portrait(CPlayer golfer, float drift)
    {
        Transform body = golfer.Transform;
        Vector3 eye = body.Position + body.Forward * 2.4f + body.Right * (0.9f - drift) + Vector3.UnitY * 1.05f;
        return new CameraPose(eye, body.Position + Vector3.UnitY * 0.85f, 36f).AboveGround(0.4f);
    }
}
