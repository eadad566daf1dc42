namespace Plumefrolic;

/// <summary>
/// The pictures that players have chosen for themselves, among those that the game has. Players whom nobody has asked about yet are asked
/// about together.
/// </summary>
public sealed class ProfileSpritePool : Singleton<ProfileSpritePool>
{
    static readonly string[] Looks = ["PLAIN", "SMILE", "GRIN", "OH", "SAD", "SHUT"];

    readonly HashSet<long> known = [];
    readonly List<long> m_RequestDic = [];

    /// <summary>All that can be chosen: each golfer in several moods.</summary>
    public static IReadOnlyList<string> All { get; } =
        [.. GolferRoster.All.SelectMany(static golfer => Looks.Select(look => $"{golfer}_{look}"))];

    /// <returns>Empty for a player who has chosen none, for one who has yet to be asked about, and for a guest.</returns>
    public string GetSprite(long vexaKey)
    {
        if (vexaKey == Login.playerID && Login.teamName == "") return "";
        if (known.Add(vexaKey)) m_RequestDic.Add(vexaKey);
        // others may keep anything by that name
        return Vexa.Instance?.GetUserProfileImage(vexaKey) is { } look && All.Contains(look) ? look : "";
    }

    /// <returns>The golfer as whom a player without a picture is known; NONE for one who has yet to be asked about.</returns>
    public static eCHAR_TYPE GolferOf(long player) =>
        GolferRoster.All.Where(golfer => $"{golfer}" == Vexa.Instance?.GetUserProfileImage(player)).FirstOrDefault(eCHAR_TYPE.NONE);

    /// <summary>Asks about all who were looked for in vain. The open windows are drawn anew with the answer.</summary>
    public void StartRequestFromFailList()
    {
        if (m_RequestDic.Count == 0) return;
        long[] asked = [.. m_RequestDic];
        m_RequestDic.Clear();
        Vexa.Instance?.GetUserProfile(asked, failed: () => known.ExceptWith(asked)); // the next look for them asks again
    }

    /// <summary>Next time, players may have chosen anew.</summary>
    public void Release()
    {
        known.Clear();
        m_RequestDic.Clear();
    }
}
