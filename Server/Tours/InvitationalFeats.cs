namespace Plumefrolic.Server;

/// <summary>A player's best single shots in a week of the open invitational. Each record has its own prize.</summary>
sealed class InvitationalFeats
{
    const int CentimetresPerMetre = 100;

    public DateTime Week { get; set; }
    public int HolesInOne { get; set; }

    /// <summary>In centimetres, like the next two.</summary>
    public int Drive { get; set; }
    public int ChipIn { get; set; }
    public int Putt { get; set; }

    /// <summary>House players hole chips and putts, but never score a hole in one.</summary>
    public static InvitationalFeats OfHouse(InvitationalSeason season, int number)
    {
        var random = new Random(unchecked((int)(season.Start.Ticks / TimeSpan.TicksPerDay) * 67 + number));
        return new InvitationalFeats
        {
            Week = season.Start,
            Drive = random.Next(15000, 24500),
            ChipIn = random.Next(1600),
            Putt = random.Next(1300),
        };
    }

    public void Add(SCOREINFO round)
    {
        HolesInOne += round.holeInOne.Count(static hole => hole);
        Drive = GetLonger(Drive, round.bestDrive);
        ChipIn = GetLonger(ChipIn, round.bestChipin);
        Putt = GetLonger(Putt, round.bestLongPutting);
    }

    static int GetLonger(int best, float metres) =>
        float.IsFinite(metres) ? Math.Max(best, (int)Math.Min(metres * CentimetresPerMetre, ushort.MaxValue)) : best;

    /// <param name="prize">The name in the table of prizes.</param>
    public int GetRecord(string prize) => prize switch
    {
        "HOLE_IN_ONE" => HolesInOne,
        "LONGEST" => Drive,
        "LONG_CHIP_IN" => ChipIn,
        "LONG_PUTTING" => Putt,
        _ => 0,
    };
}
