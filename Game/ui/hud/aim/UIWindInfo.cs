using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <summary>How strongly the wind blows, and where to, as seen on the screen. The stronger, the warmer its colour.</summary>
public sealed class UIWindInfo : UIGameBase
{
    const float Fresh = 3f;
    const float Strong = 6f;

    static readonly Color LightColor = Color.Parse("#8CF0C9");
    static readonly Color FreshColor = Color.Parse("#FFC736");
    static readonly Color StrongColor = Color.Parse("#FF8A6B");

    public Image m_sWindObject;
    public Lettering m_sWindLabel;
    public Text m_Unit;
    public SceneObject m_sBlowing;
    public SceneObject m_sCalm;

    /// <summary>Something keeps the wind from the ball.</summary>
    public SceneObject m_sWindShieldObject;

    float m_fWindSpeed = -1f;
    string unit = "";
    bool isShieldComing;
    bool isBroken;

    protected override void OnLateFrame()
    {
        CTerrain terrain = CTerrain.Instance;
        CUnitManager units = Units;
        bool breaks = Golfer?.DefiesWind == true;
        bool soundsElse = breaks != isBroken || terrain.m_fCurWindSpeed != m_fWindSpeed;
        if (soundsElse && CSceneMgr.Instance.IsSceneMainGame()) Hush(breaks, terrain); // the way home is silent
        if (terrain.m_fCurWindSpeed != m_fWindSpeed || units.GetWindSpeedUnitString() != unit) ShowSpeed(terrain.m_fCurWindSpeed, units);
        bool blows = MathF.Round(m_fWindSpeed) > 0f && !breaks;
        m_sWindObject.Object.Active = m_sBlowing.Active = blows;
        m_sCalm.Active = !blows;
        m_sWindShieldObject.Active = !isShieldComing && Golfer?.IsSpendItemUse(eSPEND_TYPE.WINDSHIELD) == true;
        m_sWindObject.Transform.LocalEuler = new Vector3(0f, 0f, -Turn(terrain.m_sCurWindDirection, Eye.m_sCurLookVector));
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
        m_sWindObject.Color = speed < Fresh ? LightColor : speed < Strong ? FreshColor : StrongColor;
    }

    /// <summary>Degrees to the right of where the eye looks.</summary>
    public static float Turn(Vector3 wind, Vector3 look) => (MathF.Atan2(wind.X, wind.Z) - MathF.Atan2(look.X, look.Z)) * CConst.R2D;
}
