using System.Numerics;

namespace Plumefrolic;

/// <summary>The visible parts of a cup: the dark hole, the light above it, and the ring that helps with putts.</summary>
public sealed class HoleCup : Component
{
    /// <summary>
    /// Metres from the camera at which the light starts to fade and at which it is invisible, so that it doesn't fill the view when the
    /// camera passes.
    /// </summary>
    const float FadeStartDistance = 6f;
    const float InvisibleDistance = 2f;

    public Transform Hole;
    public SceneObject Pillar;
    public SceneObject Cursor;

    public void SetSize(float ratio) => Hole.LocalScale = new Vector3(ratio, 1f, ratio);

    /// <summary>The longer the putt, the larger the ring.</summary>
    public void SetCursor(bool enable, eCLUB_TYPE club)
    {
        Cursor.Active = enable;
        Cursor.Transform.LocalScale = new Vector3(club switch { eCLUB_TYPE.CT_LP => 1f, eCLUB_TYPE.CT_MP => 0.6f, _ => 0.4f });
    }

    protected override void OnLateFrame()
    {
        Vector3 offset = (Transform.Position - RoundCamera.m_sCurPos) with { Y = 0f };
        float distance = offset.Length();
        Pillar.Get<MeshRenderer>()?.Alpha = Math.Clamp((distance - InvisibleDistance) / (FadeStartDistance - InvisibleDistance), 0f, 1f);
        if (distance > 0.1f) Hole.LookAt(Hole.Position + offset); // its light falls on the opposite wall
    }
}
