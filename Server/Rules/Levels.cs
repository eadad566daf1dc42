namespace Plumefrolic.Server;

/// <summary>Gives experience to golfers and their team. The player gets a reward for each level that a golfer reaches.</summary>
sealed class Levels
{
    /// <summary>The experience that leads to the next level, and the points for reaching this one.</summary>
    readonly record struct Level(int Exp, byte SkillPoints, byte NaturePoints, TableRow Row);

    readonly Level[] golferLevels = [.. TableRow.Read("CHARACTERLEVEL_TABLE").SelectMany(Expand)];
    readonly int[] expPerLevel;
    readonly int[] teamLevels = [.. TableRow.Read("ACCOUNT_TABLE").Select(row => row.Int("EXP"))];

    public Levels() => expPerLevel = [.. golferLevels.Select(static level => level.Exp)];

    static IEnumerable<Level> Expand(TableRow row)
    {
        var level = new Level(row.Int("EXP"), (byte)row.Int("SP_OUT_VALUE"), (byte)row.Int("NP_OUT_VALUE"), row);
        return Enumerable.Repeat(level, row.Int("LEVEL_MAX") - row.Int("LEVEL_MIN") + 1);
    }

    /// <summary>Gives experience to every golfer who has played and to the team, and tells the game about both.</summary>
    public void AddExp(Player player, IEnumerable<eCHAR_TYPE> deck, int exp)
    {
        if (exp == 0) return;
        foreach (eCHAR_TYPE golfer in deck) player.Account.All<CHARACTER_INFO>().Change((long)golfer, character => AddExp(character, exp));
        player.Account.Change<Profile>(team =>
        {
            team.Exp += exp;
            while (team.Level < teamLevels.Length && team.Exp > teamLevels[team.Level - 1]) team.Level++;
        });
        TellLevels(player, deck, exp);
    }

    /// <summary>Sets the team's level, whatever it has played.</summary>
    public void SetTeamLevel(Player player, int level)
    {
        player.Account.Change<Profile>(team =>
        {
            team.Level = Math.Clamp(level, 1, teamLevels.Length);
            team.Exp = team.Level == 1 ? 0 : teamLevels[team.Level - 2] + 1;
        });
        TellLevels(player, [], gain: 0);
    }

    /// <summary>Tells the game the current levels of the golfers and the team.</summary>
    /// <param name="gain">The experience that was gained.</param>
    public static void TellLevels(Player player, IEnumerable<eCHAR_TYPE> deck, int gain)
    {
        var notice = new sGAME_NOT_CHAR_LEVEL_UP();
        foreach (eCHAR_TYPE golfer in deck)
        {
            int slot = (int)golfer;
            CHARACTER_INFO character = player.Account.All<CHARACTER_INFO>()[slot]!;
            notice.isCharUpdate[slot] = true;
            notice.charLevel[slot] = character.level;
            notice.charExp[slot] = character.exp;
            notice.charGainExp[slot] = gain;
            notice.charGainSkillPoint[slot] = character.skillPoint;
            notice.charGainNaturePoint[slot] = character.naturePoint;
        }
        Profile profile = player.Account.Profile;
        player.Tell(new sGAME_NOT_USER_LEVEL_UP { userLevel = profile.Level, userExp = profile.Exp, userGainExp = gain });
        player.Tell(notice); // last, because a result that is already shown then displays the team together with its golfers
    }

    void AddExp(CHARACTER_INFO golfer, int exp)
    {
        GolferLevel newLevel = new GolferLevel(golfer.level, golfer.exp).Add(exp, expPerLevel);
        foreach (Level level in golferLevels[golfer.level..newLevel.Level])
        {
            golfer.skillPoint += level.SkillPoints;
            golfer.naturePoint += level.NaturePoints;
        }
        (golfer.level, golfer.exp) = ((byte)newLevel.Level, newLevel.Exp);
    }

    public Payment GetReward(eCHAR_TYPE golfer, int level)
    {
        TableRow row = golferLevels[level - 1].Row;
        string column = $"{golfer}_REWARD"; // not every golfer has one
        return new Payment(Enum.Parse<eITEM_TYPE>(row.Text("REWARD_TYPE")), row.Int("REWARD_VALUE"), row.Has(column) ? row.Int(column) : 0);
    }
}
