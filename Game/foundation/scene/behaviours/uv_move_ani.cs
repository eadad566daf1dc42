/*
 * Moves the texture offset of the mesh's first material by both speeds each frame, and does
 * nothing without a material.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Scrolls an object's texture across its surface.</summary>
public sealed class uv_move_ani : Component
{
    public float m_fRepeatPerSecondX = 0.1f;
    public float m_fRepeatPerSecondY = 0.1f;

    Material? m_sMaterial;

    protected override void OnStarted()
    {
        m_sMaterial = Object.Get<MeshRenderer>()?.GetOwnMaterials().FirstOrDefault();
        if (m_sMaterial is null) Log.Warn($"uv_move_ani material null: {Object.Path}");
    }

    protected override void OnFrame()
    {
        if (m_sMaterial is null) return;
        Vector2 offset = m_sMaterial.TextureOffset + new Vector2(m_fRepeatPerSecondX, m_fRepeatPerSecondY) * Clock.Delta;
        // Keeps the offset within one repeat: 1.05 becomes 0.05, and -1.05 becomes -0.05.
        m_sMaterial.TextureOffset = new Vector2(offset.X % 1f, offset.Y % 1f);
    }
}
