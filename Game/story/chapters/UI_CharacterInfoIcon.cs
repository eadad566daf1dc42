namespace Plumefrolic;

/// <summary>A golfer's picture, power and turn number. Golfers whom the player hasn't met are shown as shadows.</summary>
public sealed class UI_CharacterInfoIcon : Component
{
    static readonly Color ShadowColor = Color.Parse("12303A").WithAlpha(0.38f);

    public Image m_CharIcon;
    public Q4Text m_Power;
    public SceneObject m_NumberIcon;
    public Lettering m_NumberText;

    public void SetIcon(eCHAR_TYPE type, bool active)
    {
        m_Power.text = !active ? "" : DistanceUnits.GetDistanceString(
            CGauge.GetPowerStatFactor(Golfers.GetCharacterStat(type)[(int)eABILITY_TYPE.POWER], adjustFactor: true));
        if (!active) m_CharIcon.Color = ShadowColor;
    }

    /// <param name="number">0 for none.</param>
    public void SetNumberIcon(int number)
    {
        m_NumberIcon.Active = number > 0;
        m_NumberText.Content = $"{number}";
    }
}
