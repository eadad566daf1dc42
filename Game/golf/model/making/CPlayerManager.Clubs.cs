namespace Plumefrolic;

/// <content>Sets of clubs, and those that lie beside the gear screens.</content>
public static partial class CPlayerManager
{
    /// <summary>One of each kind, as the screens show them; by <see cref="eGEARINFO_TYPE"/>.</summary>
    static readonly SceneObject?[][] shownClubs =
        [.. Enumerable.Range(0, (int)eGEARINFO_TYPE.NONE).Select(static _ => new SceneObject?[(int)eCLUB_GROUP.CG_COUNT])];

    static SceneObject? m_sClubOutGameInstance;

    /// <summary>The set of a number, else the first one, whose number is given back.</summary>
    public static Model? LoadClubResource(ref int clubMeshType)
    {
        if (LoadClubSet(clubMeshType) is { } set) return set;
        clubMeshType = 1;
        return LoadClubSet(clubMeshType);
    }

    static Model? LoadClubSet(int number) =>
        number > 0 ? ResourceLoader.Load<Model>(string.Format(PathData.CLUB_PATH, $"M{number:00}") + $"CLUB_M{number:00}_pre") : null;

    /// <summary>Lays a set of clubs out below an object. The wood is seen, in the plain view the putter, too.</summary>
    /// <param name="setLayerBall">For cameras that see only the ball's layer.</param>
    public static void GenerateOutGameClub(Transform rootobject, int clubmeshtype, int colorId, eGEARINFO_TYPE gearInfoType,
        bool setLayerBall)
    {
        m_sClubOutGameInstance = Below(rootobject.Object, "CLUBLEFT");
        for (eCLUB_GROUP group = eCLUB_GROUP.CG_WOODS; group <= eCLUB_GROUP.CG_PUTTER; group++)
        {
            var look = new ClubObject(group, clubmeshtype, colorId);
            if (HeldClub.Make(look, m_sClubOutGameInstance.Transform, useShadow: false)?.Model is not { } club) continue;
            club.Active = group == eCLUB_GROUP.CG_WOODS || group == eCLUB_GROUP.CG_PUTTER && gearInfoType == eGEARINFO_TYPE.BASE;
            if (gearInfoType < eGEARINFO_TYPE.NONE) shownClubs[(int)gearInfoType][(int)group] = club;
        }
        string layer = setLayerBall || gearInfoType == eGEARINFO_TYPE.EQUIP ? "Ball"
            : gearInfoType == eGEARINFO_TYPE.SELECT ? "Pet" : "Player";
        SetLayerRecursively(m_sClubOutGameInstance.Transform, Layers.Number(layer));
    }

    public static void ShowOutGameClub(eCLUB_GROUP clubGroup, bool isShow)
    {
        if (GetOutGameClubParts(clubGroup, eGEARINFO_TYPE.BASE) is { } club) club.Active = isShow;
    }

    public static SceneObject? GetOutGameClubParts(eCLUB_GROUP clubGroup, eGEARINFO_TYPE gearInfoType)
    {
        SceneObject? club = shownClubs[(int)gearInfoType % shownClubs.Length][(int)clubGroup];
        return club != null ? club : null;
    }

    public static void DeleteOutGameClub()
    {
        m_sClubOutGameInstance?.Destroy();
        m_sClubOutGameInstance = null;
    }
}
