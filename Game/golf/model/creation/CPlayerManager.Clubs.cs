namespace Plumefrolic;

/// <content>Sets of clubs.</content>
public static partial class CPlayerManager
{
    static SceneObject? m_sClubOutGameInstance;

    /// <summary>The clubs of the displayed set, which nobody holds, indexed by <see cref="eCLUB_GROUP"/>.</summary>
    static readonly SceneObject?[] m_pClubObjectLeft = new SceneObject?[(int)eCLUB_GROUP.CG_COUNT];

    /// <summary>Creates a set of clubs below an object, replacing the previous one. All of them are hidden at first.</summary>
    public static void GenerateOutGameClub(Transform rootobject, ClubObject look)
    {
        DeleteOutGameClub();
        m_sClubOutGameInstance = new SceneObject("CLUBLEFT");
        m_sClubOutGameInstance.Transform.SetParent(rootobject, keepWorld: false);
        for (eCLUB_GROUP group = eCLUB_GROUP.CG_WOODS; group < eCLUB_GROUP.CG_COUNT; group++)
        {
            HeldClub? club = HeldClub.Create(look with { clubgroup = group }, m_sClubOutGameInstance.Transform, extraLength: 0f,
                useShadow: false);
            club?.ShowEffects(Options.ClubEffectShowType == CLUBEFFECTSHOWTYPE.ON, simpleview: false);
            m_pClubObjectLeft[(int)group] = club?.Model;
            ShowOutGameClub(group, false);
        }
        SetLayerRecursively(m_sClubOutGameInstance.Transform, Layers.Number("Player"));
    }

    public static void ShowOutGameClub(eCLUB_GROUP clubGroup, bool isShow) => GetOutGameClubParts(clubGroup)?.Active = isShow;

    /// <summary>Null if there is no set, or it lacks this club.</summary>
    public static SceneObject? GetOutGameClubParts(eCLUB_GROUP clubGroup) =>
        m_pClubObjectLeft[(int)clubGroup] is { Destroyed: false } club ? club : null;

    public static void DeleteOutGameClub()
    {
        if (m_sClubOutGameInstance is { Destroyed: false } set) set.Destroy();
        m_sClubOutGameInstance = null;
        Array.Clear(m_pClubObjectLeft);
    }

    /// <summary>Loads the set with this number, or else the first one, and returns the number used.</summary>
    public static Model? LoadClubResource(ref int clubMeshType)
    {
        if (LoadClubSet(clubMeshType) is { } set) return set;
        clubMeshType = 1;
        return LoadClubSet(clubMeshType);
    }

    static Model? LoadClubSet(int number) =>
        number > 0 ? ResourceLoader.Load<Model>(string.Format(PathData.CLUB_PATH, $"M{number:00}") + $"CLUB_M{number:00}_pre") : null;
}
