using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// How strongly the wind blows, and where to, as seen on the screen. The stronger, the warmer the arrow's colour, and the faster its
/// stripes run.
/// </summary>
public sealed class UIWindInfo : UIGameBase
{
    const float Fresh = 3f;
    const float Strong = 6f;

    static readonly Color LightColor = Color.Parse("#8CF0C9");
    static readonly Color FreshColor = Color.Parse("#FFC736");
    static readonly Color StrongColor = Color.Parse("#FF8A6B");

    /// <summary>How far the arrow leans away from the eye, in degrees.</summary>
    const float m_fAngle = 30f;

    /// <summary>How much of the arrow's length the stripes run in a second, for each metre of wind, and where their way ends.</summary>
    const float StripeSpeed = 0.15f, StripeEnd = 17f;

    /// <summary>How dark the arrow's side is.</summary>
    const float SideLight = 0.55f;

    public UIRect m_Lean;
    public Image m_sWindObject;

    /// <summary>The same arrow, a little lower: together they look solid.</summary>
    public Image m_Side;
    public Image[] m_Stripes;
    public Lettering m_sWindLabel;
    public Text m_Unit;
    public SceneObject m_sBlowing;
    public SceneObject m_sCalm;

    /// <summary>Something keeps the wind from the ball.</summary>
    public SceneObject m_sWindShieldObject;

    float m_fWindSpeed = -1f;
    float m_fOffsetX;
    string unit = "";
    bool isShieldComing;
    bool isBroken;

    protected override void OnCreated() => m_Lean.LocalScale = new Vector3(1f, MathF.Cos(m_fAngle * CConst.D2R), 1f);

    protected override void OnLateFrame()
    {
        CTerrain terrain = CTerrain.Instance;
        CUnitManager units = Units;
        bool breaks = Golfer?.DefiesWind == true;
        bool soundsElse = breaks != isBroken || terrain.m_fCurWindSpeed != m_fWindSpeed;
        if (soundsElse && CSceneMgr.Instance.IsSceneMainGame()) Hush(breaks, terrain); // the way home is silent
        if (terrain.m_fCurWindSpeed != m_fWindSpeed || units.GetWindSpeedUnitString() != unit) ShowSpeed(terrain.m_fCurWindSpeed, units);
        bool blows = MathF.Round(m_fWindSpeed) > 0f && !breaks;
        m_Lean.Object.Active = m_sBlowing.Active = blows;
        m_sCalm.Active = !blows;
        m_sWindShieldObject.Active = !isShieldComing && Golfer?.IsSpendItemUse(eSPEND_TYPE.WINDSHIELD) == true;
        m_sWindObject.Transform.LocalEuler = m_Side.Transform.LocalEuler = new Vector3(0f, 0f,
            -Turn(terrain.m_sCurWindDirection, Eye.m_sCurLookVector));
        RunStripes();
    }

    /// <summary>They come and go on the way, so that none begins or ends at once.</summary>
    void RunStripes()
    {
        m_fOffsetX = (m_fOffsetX + Clock.Delta * m_fWindSpeed * StripeSpeed) % 1f;
        for (int i = 0; i < m_Stripes.Length; i++)
        {
            float way = (m_fOffsetX + i / (float)m_Stripes.Length) % 1f;
            m_Stripes[i].Rect.AnchoredPosition = new Vector2(0f, (2f * way - 1f) * StripeEnd);
            m_Stripes[i].Tint = Color.White.WithAlpha(MathF.Sin(way * MathF.PI) * 0.6f);
        }
    }

    /// <summary>The wind is heard as strongly as it blows at the ball, and not at all if it can't touch it.</summary>
    void Hush(bool breaks, CTerrain terrain)
    {
        isBroken = breaks;
        if (breaks) terrain.StopWindSound();
        else terrain.PlayWindSound();
    }

    /// <summary>Lets the shield fly here from the button that was pressed.</summary>
    public void BringShield(Sprite? picture, UIRect from)
    {
        if (Hud?.GetGameUI<UIFlight>() is not { } flight) return;
        isShieldComing = true;
        flight.Carry(picture, from, m_sWindShieldObject.Rect, "SE_Play_CaddieMission_01", () => isShieldComing = false);
    }

    void ShowSpeed(float speed, CUnitManager units)
    {
        (m_fWindSpeed, unit) = (speed, units.GetWindSpeedUnitString());
        m_sWindLabel.Content = units.GetDistance(speed).ToString("0.0", CultureInfo.InvariantCulture);
        m_Unit.Content = unit + "/s";
        Color color = speed < Fresh ? LightColor : speed < Strong ? FreshColor : StrongColor;
        m_sWindObject.Color = color;
        m_Side.Color = new Color(color.R * SideLight, color.G * SideLight, color.B * SideLight, 1f);
    }

    /// <summary>Degrees to the right of where the eye looks.</summary>
    public static float Turn(Vector3 wind, Vector3 look) => (MathF.Atan2(wind.X, wind.Z) - MathF.Atan2(look.X, look.Z)) * CConst.R2D;
}
