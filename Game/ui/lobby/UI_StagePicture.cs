using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Shows those who stand on the lobby's stage before the painted picture of a menu, instead of on the tee. Each has a shadow at its feet.
/// </summary>
public sealed class UI_StagePicture : Component
{
    public TextureImage m_Picture;

    /// <summary>One for a golfer, one for a caddie, and one for a club that stands by itself.</summary>
    public UIRect[] m_Shadows = [];

    /// <summary>Metres across.</summary>
    const float ShadowWidth = 0.95f;

    const float ShadowHeight = 0.26f;

    /// <summary>Null while no menu has one.</summary>
    public static UI_StagePicture? Current { get; private set; }

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current != this) return;
        Current = null;
        LobbyStage.Current?.FitPicture();
    }

    protected override void OnLateFrame()
    {
        LobbyStage? stage = LobbyStage.Current;
        m_Picture.Object.Active = stage?.FitPicture() == true;
        for (int i = 0; i < m_Shadows.Length; i++)
        {
            (Vector2 place, float metre) = stage?.FeetOf((LobbyStage.Standing)i) ?? default;
            m_Shadows[i].Object.Active = m_Picture.Object.Active && metre > 0f;
            m_Shadows[i].AnchoredPosition = place;
            m_Shadows[i].Resize(new Vector2(ShadowWidth, ShadowHeight) * metre);
        }
    }
}
