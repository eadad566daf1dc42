/*
 * Shows one hole of a lineup: SetHole binds it to its number, par and stamina cost, and Init shows
 * its golfer, or the waiting mark for NONE. Init can be repeated alone when the golfer changes.
 */
namespace Plumefrolic;

/// <summary>A hole with the golfer who plays it.</summary>
public sealed class UITeamMatchMemberSelectDeckIcon : Component
{
    public Image m_charIcon;
    [Optional] public SceneObject? m_charWait;
    [Optional] public Q4Text? m_parText;
    [Optional] public Q4Text? m_staminaPerHole;

    Action? removedCallback;

    /// <param name="onRemoved">Null for a place that the player can't change.</param>
    public void SetHole(int hole, TeamLineup lineup, Action<int>? onRemoved)
    {
        // The closure keeps the hole number counted from 0, while the object's name counts from 1:
        // hole 0 is Hole1, or Theirs1 without a callback.
        removedCallback = onRemoved is null ? null : () => onRemoved(hole);
        Object.Name = $"{(onRemoved is null ? "Theirs" : "Hole")}{hole + 1}";
        m_parText?.text = CTextData.GetTextFormat("TEAM_PAR", lineup.Pars[hole]);
        m_staminaPerHole?.text = $"{lineup.Costs[hole]}";
    }

    public void Init(eCHAR_TYPE charType)
    {
        m_charWait?.Active = charType == eCHAR_TYPE.NONE;
        m_charIcon.Object.Active = charType != eCHAR_TYPE.NONE;
        if (charType != eCHAR_TYPE.NONE) UIUtil.ShowGolferIcon(charType, m_charIcon);
    }

    public void RemoveFromDeck() => removedCallback?.Invoke();
}
