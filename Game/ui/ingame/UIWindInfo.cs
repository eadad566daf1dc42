using System.Numerics;

namespace Plumefrolic;

/// <summary>How strongly the wind blows, and where to, as seen on the screen.</summary>
public sealed class UIWindInfo : UIGameBase
{
    public UIRect m_Arrow;
    public Lettering m_Speed;

    public override void OnInitFinish(byte holeIndex) => m_Speed.Content = $"{CTerrain.Instance.m_fCurWindSpeed:0.0}";

    protected override void OnLateFrame()
    {
        if (CameraManager.Instance is not { } eye) return;
        Vector3 wind = CTerrain.Instance.m_sCurWindDirection;
        float turn = MathF.Atan2(wind.X, wind.Z) - MathF.Atan2(eye.Forward.X, eye.Forward.Z);
        m_Arrow.LocalEuler = new Vector3(0f, 0f, -turn * CConst.R2D);
    }
}
