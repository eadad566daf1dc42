/*
 * Shows one caddie in the choice of a helper and reports touches on it. Init fills the icon from a
 * bonus row and from the player's own caddie of that type; one the player doesn't have appears
 * locked, without level or abilities. The icon doesn't decide what is selected: SelectCaddie only
 * calls the callback, and the popup answers by calling SetChosen on its icons.
 */
namespace Plumefrolic;

/// <summary>A caddie that may help the team.</summary>
public sealed class UITeamMatchCaddieSelectIcon : Component
{
    public Image m_caddieImage;
    public Q4Text m_caddieName;
    public Q4Text m_caddieLevel;
    public Q4Text m_caddieAbilityText;

    /// <summary>The percentage of the caddie's abilities that the team gets.</summary>
    public Q4Text m_caddieLevelEffect;
    public SceneObject m_caddieSeasonIcon;
    public SceneObject m_caddieLock;
    public SceneObject m_Chosen;

    /// <summary>
    /// Null while the player lacks the caddie, which is what makes a touch on a locked icon do
    /// nothing.
    /// </summary>
    Action<eCADDIE_TYPE>? pickedCallback;

    public eCADDIE_TYPE m_caddieType { get; private set; } = eCADDIE_TYPE.NONE;

    public void Init(TeamMatchBuffCaddie row, Action<eCADDIE_TYPE> onPicked)
    {
        m_caddieType = row.seasonCaddie;
        Object.Name = $"Help{m_caddieType}";
        CADDIE_INFO? ownCaddie = Golfers.GetCaddieInfo(m_caddieType);
        pickedCallback = ownCaddie is null ? null : onPicked;
        m_caddieLock.Active = ownCaddie is null;
        // Must be set before the effect text below, which reads this state to choose between the
        // season's bonus and the ordinary one.
        m_caddieSeasonIcon.Active = TeamMatches.GetSeasonCaddie()?.seasonCaddie == m_caddieType;
        m_caddieLevel.text = ownCaddie is null ? "" : CTextData.GetTextFormat("TEAM_GOLFER_LEVEL", ownCaddie.level);
        m_caddieAbilityText.text = ownCaddie is null ? ""
            : TeamMatchCaddieBuff.GetAbilityText(ownCaddie.abt.Select(static points => (int)points));
        // The bonus is stored as a fraction: 0.155 is shown as 15.5.
        m_caddieLevelEffect.text =
            CTextData.GetTextFormat("TEAM_RANKING_018", MathF.Round(100f * (m_caddieSeasonIcon.Active ? row.seasonBuff : row.buff), 1));
        // Without a table row the picture and name stay as they were; everything else is already
        // filled in.
        if (CCaddieData.Instance.GetCaddie(m_caddieType) is not { } caddie) return;
        UIUtil.ShowPicture(caddie.cardimage, m_caddieImage);
        m_caddieName.TextKey = caddie.name;
    }

    public void SetChosen(bool isOn) => m_Chosen.Active = isOn;

    public void SelectCaddie() => pickedCallback?.Invoke(m_caddieType);
}
