namespace Plumefrolic;

/// <summary>The player's golfers in a row, to choose the one for a fitting.</summary>
public sealed class UI_GearGolferPick : Component
{
    readonly List<CharacterTypeSetter> faces = [];

    public eCHAR_TYPE Golfer { get; private set; } = eCHAR_TYPE.NONE;

    /// <summary>Asks for the golfer, or names the chosen one.</summary>
    public string Words => Golfer == eCHAR_TYPE.NONE ? CTextData.GetText("GEAR_FITTING_WHO")
        : CTextData.GetTextFormat("GEAR_FITTING_FOR", CUtil.GetCharacterName(Golfer));

    public Action? Changed { get; set; }

    /// <param name="bound">The golfer to whom the piece is already fitted; NONE if the player can choose.</param>
    public void Show(eCHAR_TYPE bound)
    {
        if (bound != eCHAR_TYPE.NONE) Golfer = bound;
        if (faces.Count == 0) Object.GetAllInChildren(faces, hidden: true);
        foreach (CharacterTypeSetter face in faces)
        {
            face.Object.Active = Golfers.hasCharacterSlotFormal(face.charType)
                && (bound == eCHAR_TYPE.NONE || face.charType == bound);
            face.IsActive = face.charType == Golfer;
            face.LeaderSelectCallback = golfer =>
            {
                Golfer = golfer;
                Changed?.Invoke();
            };
        }
    }
}
