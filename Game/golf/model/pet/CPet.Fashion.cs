namespace Plumefrolic;

/// <content>The caddie's outfit.</content>
public sealed partial class CPet
{
    /// <summary>The default for every part: the fur or feathers, and the caddie's own satchel.</summary>
    const int Own = 1;

    readonly Fashion?[] fashions = new Fashion?[(int)eCADDIE_COSTUME.MAX];

    /// <summary>Puts on a part of the outfit. Numbers below 1 restore the caddie's default.</summary>
    /// <returns>False if there is no such part.</returns>
    public bool SetFashion(eCADDIE_COSTUME fashiontype, int fashionmeshtype, int colorId)
    {
        if (fashionmeshtype < Own) fashionmeshtype = CCaddieData.Instance.GetCaddie(m_ePetType)?.GetDefaultMesh(fashiontype) ?? Own;
        ref Fashion? worn = ref fashions[(int)fashiontype];
        if (m_sPetObject is null || worn is not null && (worn.Model, worn.Color) == (fashionmeshtype, colorId)) return true;
        worn?.TakeOff();
        worn = null;
        string part = fashiontype == eCADDIE_COSTUME.BAG ? "BACK" : fashiontype.ToString();
        string folder = string.Format(PathData.PET_PATH, m_ePetType);
        string path = $"{folder}Model_pre/{m_ePetType}M{fashionmeshtype:000}{part}";
        if (ResourceLoader.Load<Model>(path) is not { } model) return fashionmeshtype == Own;
        worn = Fashion.PutOn(model, m_sPetObject, (fashionmeshtype, colorId, 0));
        worn.Paint("", colorId, folder + $"Texture/{m_ePetType}M{fashionmeshtype:000}T{{0:00}}{part}");
        return true;
    }
}
