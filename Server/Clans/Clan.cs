namespace Plumefrolic.Server;

/// <summary>The public data of a clan.</summary>
/// <param name="JoinScore">The minimum number of points for joining.</param>
/// <param name="IsFree">Whether players can join without approval.</param>
/// <param name="Country">Two lower-case letters; empty for the clans of house players.</param>
sealed record Clan(long Id, string Name, int OutsideMark, int InsideMark, int JoinScore, bool IsFree, string Introduction, string Country)
{
    public bool IsOfHouse => HouseClans.Has(Id);

    public static Clan FromInfo(CLUB_MAIN_INFO info, string country) =>
        new(0, info.clubName.Text().Trim(), info.outsideMark, info.insideMark, Math.Max(info.joinScore, 0),
            info.joinOption != 0, TextCleaner.Clean(info.introduction.Text(), NameRule.MaxIntroductionLength), country);

    public CLUB_MAIN_INFO ToInfo()
    {
        var info = new CLUB_MAIN_INFO
        {
            outsideMark = OutsideMark, insideMark = InsideMark, joinScore = JoinScore,
            joinOption = IsFree ? (byte)1 : (byte)0
        };
        info.clubName.Put(Name);
        info.introduction.Put(Introduction);
        info.nationalCode.Put(Country);
        return info;
    }
}
