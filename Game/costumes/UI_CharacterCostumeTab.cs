namespace Plumefrolic;

/// <summary>A tab for one part of outfits, with how many the player has for it.</summary>
public sealed class UI_CharacterCostumeTab : Component
{
    /// <summary>MAX for all parts, if there is only one tab.</summary>
    public ITEM_TYPE costumeType;
    public Q4Toggle tabToggle;

    /// <summary>One for each state of the tab.</summary>
    [Optional] public Q4Text[]? m_Counts;
    [Optional] public SceneObject? tabNewIcon;

    public Action<ITEM_TYPE>? TabChosen { get; set; }

    protected override void OnCreated() => tabToggle.Changed.Add(isOn =>
    {
        if (isOn) TabChosen?.Invoke(costumeType);
    });

    public void Show(int count, bool isNew)
    {
        foreach (Q4Text label in m_Counts ?? []) label.text = $"{count}";
        tabNewIcon?.Active = isNew;
    }
}
