namespace Plumefrolic;

/// <summary>The pictures that players have chosen from those in the game. Players who aren't known yet are looked up together.</summary>
public sealed class ProfileSpritePool : Singleton<ProfileSpritePool>
{
    static readonly string[] Moods = ["PLAIN", "SMILE", "GRIN", "OH", "SAD", "SHUT"];

    readonly HashSet<long> knownPlayers = [];
    readonly List<long> m_RequestDic = [];

    /// <summary>All pictures to choose from: each golfer in several moods.</summary>
    public static IReadOnlyList<string> AllPictures { get; } =
        [.. GolferRoster.All.SelectMany(static golfer => Moods.Select(mood => $"{golfer}_{mood}"))];

    /// <returns>Empty for a player without a chosen picture, for one who hasn't been looked up yet, and for a guest.</returns>
    public string GetSprite(long vexaKey)
    {
        if (vexaKey == Login.playerID && Login.teamName == "") return "";
        if (knownPlayers.Add(vexaKey)) m_RequestDic.Add(vexaKey);
        // players can store any text under this key
        return Vexa.Instance?.GetUserProfileImage(vexaKey) is { } picture && AllPictures.Contains(picture) ? picture : "";
    }

    /// <returns>The golfer that represents a player without a picture; NONE if the player hasn't been looked up yet.</returns>
    public static eCHAR_TYPE GetGolfer(long playerId) =>
        GolferRoster.All.Where(golfer => $"{golfer}" == Vexa.Instance?.GetUserProfileImage(playerId)).FirstOrDefault(eCHAR_TYPE.NONE);

    /// <summary>Looks up all players whose pictures were missing. The open windows are redrawn with the answer.</summary>
    public void StartRequestFromFailList()
    {
        if (m_RequestDic.Count == 0) return;
        long[] missingPlayers = [.. m_RequestDic];
        m_RequestDic.Clear();
        // so that they are looked up again
        Vexa.Instance?.GetUserProfile(missingPlayers, onFailed: () => knownPlayers.ExceptWith(missingPlayers));
    }

    /// <summary>Forgets all players, because they may have chosen new pictures.</summary>
    public void Release()
    {
        knownPlayers.Clear();
        m_RequestDic.Clear();
    }
}
