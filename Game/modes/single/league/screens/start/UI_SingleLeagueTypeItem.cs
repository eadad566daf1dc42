namespace Plumefrolic;

/// <summary>A length of a season.</summary>
public sealed class UI_SingleLeagueTypeItem : Component
{
    public Lettering m_Number;
    public SceneObject m_Chosen;

    Action<eSINGLE_LEAGUE_TYPE> onChosen;

    public eSINGLE_LEAGUE_TYPE currentType { get; private set; }

    /// <summary>Hidden if the season would have no games.</summary>
    public void SetUI(eSINGLE_LEAGUE_TYPE type, int games, Action<eSINGLE_LEAGUE_TYPE> onChosen)
    {
        (currentType, this.onChosen) = (type, onChosen);
        m_Number.Content = $"{games}";
        Object.Active = games > 0;
        OnSetToggle(false);
    }

    public void OnSetToggle(bool isOn) => m_Chosen.Active = isOn;

    public void OnTouch() => onChosen(currentType);
}
