using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Keeps the eye out of the course: when the ground comes up before the lower edge of the view, the eye is raised smoothly, and lowered again
/// once the ball is on its way.
/// </summary>
sealed class CameraLift
{
    const float SpringConst = 0.02f;
    const float Margin = 0.1f;

    /// <summary>The most that aiming may raise the eye.</summary>
    const float MaxHeightAtAim = 0.5f;

    float height;
    float wanted;

    public void Reset() => height = wanted = 0f;

    public void Raise(CPlayer golfer, Camera camera, float runtime, bool mapView)
    {
        if (golfer.PlayerState == PLAYERSTATE.PS_INIT) Reset(); // the eye hasn't found its place yet
        if (mapView || golfer.PlayerState is PLAYERSTATE.PS_INIT or >= PLAYERSTATE.PS_POWER and <= PLAYERSTATE.PS_SKILLCAST) return;
        Vector3 edge = LowerEdge(camera);
        float below = CTerrain.Instance.GetTerrainHeight(edge) - edge.Y;
        if (below > 0f && below > height) height = below;
        if (below > 0f)
        {
            wanted = height + Margin;
            if (golfer.PlayerState <= PLAYERSTATE.PS_AIM) wanted = MathF.Min(wanted, MaxHeightAtAim);
        }
        else if (golfer.PlayerState >= PLAYERSTATE.PS_REPLAYSWING && below < -1f) wanted = 0f;
        height = CUtil.SpringDamp(height, wanted, SpringConst, runtime);
        if (MathF.Abs(height - wanted) < 0.01f) height = wanted;
        if (height > 0f) camera.Transform.Position += Vector3.UnitY * height;
    }

    static Vector3 LowerEdge(Camera camera) =>
        camera.Transform.Point(new Vector3(0f, -1.2f * MathF.Tan(camera.FieldOfView * 0.5f * CConst.D2R), 1f));
}
