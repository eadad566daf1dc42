namespace Plumefrolic;

/// <content>Sets of clubs.</content>
public static partial class CPlayerManager
{
    /// <summary>The set of a number, else the first one, whose number is given back.</summary>
    public static Model? LoadClubResource(ref int clubMeshType)
    {
        if (LoadClubSet(clubMeshType) is { } set) return set;
        clubMeshType = 1;
        return LoadClubSet(clubMeshType);
    }

    static Model? LoadClubSet(int number) =>
        number > 0 ? ResourceLoader.Load<Model>(string.Format(PathData.CLUB_PATH, $"M{number:00}") + $"CLUB_M{number:00}_pre") : null;
}
