namespace Plumefrolic;

/// <summary>The player's golfers in a row, to choose the one for a fitting.</summary>
public sealed class UI_GearGolferPick : Component
{
    readonly List<CharacterTypeSetter> golferTabs = [];

    public eCHAR_TYPE Golfer { get; private set; } = eCHAR_TYPE.NONE;

    /// <summary>Asks for the golfer, or names the chosen one.</summary>
    public string Caption => Golfer == eCHAR_TYPE.NONE ? CTextData.GetText("GEAR_FITTING_WHO")
        : CTextData.GetTextFormat("GEAR_FITTING_FOR", CUtil.GetCharacterName(Golfer));

    public Action? Changed { get; set; }

    /// <param name="boundGolfer">The golfer to whom the piece is already fitted; NONE if the player can choose.</param>
    public void Show(eCHAR_TYPE boundGolfer)
    {
        if (boundGolfer != eCHAR_TYPE.NONE) Golfer = boundGolfer;
        if (golferTabs.Count == 0) Object.GetAllInChildren(golferTabs, includeHidden: true);
        foreach (CharacterTypeSetter tab in golferTabs)
        {
            tab.Object.Active = Golfers.hasCharacterSlotFormal(tab.charType)
                && (boundGolfer == eCHAR_TYPE.NONE || tab.charType == boundGolfer);
            tab.IsActive = tab.charType == Golfer;
            tab.LeaderSelectCallback = golfer =>
            {
                Golfer = golfer;
                Changed?.Invoke();
            };
        }
    }
}
