namespace Plumefrolic;

/// <summary>What a team has never been to has a yellow dot as soon as it could go there, until the first look.</summary>
static class FirstLooks
{
    public const string Skills = "SkillPointContentsTicker", Caddies = "CaddieContentsTicker", Campus = "CampusContentsTicker";

    public static bool IsDue(string place) => !Settings.Current.Has(Login.teamName + place);

    public static void Take(string place)
    {
        if (IsDue(place)) Settings.Current.Set(Login.teamName + place, $"{true}");
    }
}
