namespace Plumefrolic.Content;

/// <summary>The look of a kind of box in the opening scene: a form and its colours.</summary>
/// <param name="Picture">The flat picture of the same box.</param>
/// <param name="Crest">The colour of the feather, bow or other ornament on the lid; null for none.</param>
sealed record PrizeBoxLook(string Picture, PrizeBoxLook.Kind Form, Color Face, Color Band, Color Rim, Color? Crest)
{
    public const string File = "boxes/looks.csv";

    public enum Kind
    {
        Chest,
        Basket,
        HatBox,
        Present,
    }

    public static List<PrizeBoxLook> Read(PackContext context)
    {
        List<PrizeBoxLook> looks = [];
        foreach (CsvRow row in Csv.Read(context.ReadText(File)).Skip(1))
        {
            if (row.Cells is [var picture, var form, var face, var band, var rim, var crest] && Enum.TryParse(form, out Kind kind)
                && Color.TryParse(face, out Color faceColor) && Color.TryParse(band, out Color bandColor)
                && Color.TryParse(rim, out Color rimColor)
                && (crest == "" || Color.TryParse(crest, out _)))
                looks.Add(new PrizeBoxLook(picture, kind, faceColor, bandColor, rimColor, crest == "" ? null : Color.Parse(crest)));
            else context.Error(File, row.Line, "a box needs a picture, a form, three colours, and a fourth for what is on its lid.");
        }
        return looks;
    }
}
