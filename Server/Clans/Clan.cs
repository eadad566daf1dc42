namespace Plumefrolic.Server;

/// <summary>A clan as it presents itself.</summary>
/// <param name="JoinScore">The points from which a player may join.</param>
/// <param name="IsFree">Whether everybody may come in without asking.</param>
/// <param name="Country">Two small letters; empty for the captains of the house, who are at home everywhere.</param>
sealed record Clan(long Id, string Name, int Outside, int Inside, int JoinScore, bool IsFree, string Introduction, string Country)
{
    public bool IsOfHouse => HouseClans.Has(Id);

    public static Clan Of(CLUB_MAIN_INFO info, string country) =>
        new(0, info.clubName.Text().Trim(), info.outsideMark, info.insideMark, Math.Max(info.joinScore, 0),
        info.joinOption != 0, Writing.Clean(info.introduction.Text(), NameRule.LongestIntroduction), country);

    public CLUB_MAIN_INFO ToInfo()
    {
        var info = new CLUB_MAIN_INFO
        {
            outsideMark = Outside, insideMark = Inside, joinScore = JoinScore,
            joinOption = IsFree ? (byte)1 : (byte)0
        };
        info.clubName.Put(Name);
        info.introduction.Put(Introduction);
        info.nationalCode.Put(Country);
        return info;
    }
}
