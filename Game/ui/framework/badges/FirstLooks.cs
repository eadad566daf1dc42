namespace Plumefrolic;

/// <summary>What a team has never been to has a yellow dot as soon as it could go there, until the first look.</summary>
static class FirstLooks
{
    public const string Skills = "SkillPointContentsTicker", Caddies = "CaddieContentsTicker", Campus = "CampusContentsTicker";

    public static IEnumerable<string> All => [Skills, Caddies, Campus];

    public static bool IsDue(string place) => ToldNotes.Get(place) == "";

    public static void Take(string place) => ToldNotes.Set(place, $"{true}");
}
