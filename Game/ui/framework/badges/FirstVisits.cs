namespace Plumefrolic;

/// <summary>Places that a team has never visited. They have a yellow dot as soon as they are available, until the first visit.</summary>
static class FirstVisits
{
    public const string Skills = "SkillPointContentsTicker", Caddies = "CaddieContentsTicker", Campus = "CampusContentsTicker";

    public static IEnumerable<string> All => [Skills, Caddies, Campus];

    public static bool IsPending(string place) => AccountNotes.Get(place) == "";

    public static void MarkVisited(string place) => AccountNotes.Set(place, $"{true}");
}
