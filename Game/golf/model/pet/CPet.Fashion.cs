namespace Plumefrolic;

/// <content>The caddie's outfit.</content>
public sealed partial class CPet
{
    /// <summary>The default for every part: the fur or feathers, and the caddie's own satchel.</summary>
    const int DefaultNumber = 1;

    readonly FashionPart?[] fashions = new FashionPart?[(int)eCADDIE_COSTUME.MAX];

    /// <summary>Puts on a part of the outfit. Numbers below 1 restore the caddie's default.</summary>
    /// <returns>False if there is no such part.</returns>
    public bool SetFashion(eCADDIE_COSTUME fashiontype, int fashionmeshtype, int colorId)
    {
        if (fashionmeshtype < DefaultNumber)
            fashionmeshtype = CCaddieData.Instance.GetCaddie(m_ePetType)?.GetDefaultMesh(fashiontype) ?? DefaultNumber;
        ref FashionPart? part = ref fashions[(int)fashiontype];
        if (m_sPetObject is null || part is not null && (part.Model, part.Color) == (fashionmeshtype, colorId)) return true;
        part?.TakeOff();
        part = null;
        string partName = fashiontype == eCADDIE_COSTUME.BAG ? "BACK" : fashiontype.ToString();
        string folder = string.Format(PathData.PET_PATH, m_ePetType);
        string path = $"{folder}Model_pre/{m_ePetType}M{fashionmeshtype:000}{partName}";
        if (ResourceLoader.Load<Model>(path) is not { } model) return fashionmeshtype == DefaultNumber;
        part = FashionPart.PutOn(model, m_sPetObject, (fashionmeshtype, colorId, 0));
        part.Paint("", colorId, folder + $"Texture/{m_ePetType}M{fashionmeshtype:000}T{{0:00}}{partName}");
        return true;
    }
}
