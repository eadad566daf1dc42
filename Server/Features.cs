namespace Plumefrolic.Server;

/// <summary>
/// Everything that answers games, counts deeds or has web pages. A new feature is a line in the list: what it does shows by its methods
/// (<see cref="RequestTable"/>), by <see cref="IDeedCounter"/> and by <see cref="IWebPages"/>.
/// </summary>
static class Features
{
    public static object[] Make(Store store, Accounts accounts, OnlinePlayers players, TimeProvider clock, Func<int> gamePort)
    {
        var identities = new Identities(store);
        var levels = new Levels();
        var hotTimes = new HotTimes(clock);
        var meals = new Meals(clock);
        var tours = new Tours(levels, clock);
        var invitationals = new Invitationals(store, levels, clock);
        var leagues = new Leagues();
        var rooms = new Rooms(players, clock);
        var returns = new RoundReturns(rooms);
        var login = new Login(store, accounts, identities, players, hotTimes, returns, clock);
        var mails = new Mailbox(clock);
        var tricks = new TrickYard(clock);
        var stamps = new BoxStamps(mails, clock);
        var fitting = new GearFitting();
        var pin = new PinSeasons(store, mails, clock);
        var stall = new FairStall(mails, clock);
        var channels = new Channels(login, returns);
        var matchRanking = new MatchRanking(store, clock);
        var matches = new Matches(matchRanking, clock);
        return
        [
            new WebApi(identities, gamePort),
            login,
            new Characters(levels, rooms),
            new Skills(),
            new Caddies(),
            new CaddieSchool(),
            new CaddieRanks(),
            new Beginnings(store),
            new Belongings(),
            new Gears(),
            new GearWork(),
            fitting,
            new GearResets(fitting),
            new SkillCards(),
            new Wardrobe(),
            new Tailor(clock),
            new ClothesBook(),
            new ClothesReels(mails),
            stamps,
            new Shop(meals, stamps) { Stall = stall },
            meals,
            mails,
            new Workshop(mails, clock),
            new Campus(),
            new Lessons(),
            new ActTasks(),
            tricks,
            new Emoticons(),
            tours,
            invitationals,
            leagues,
            new SingleRounds(levels, tours, invitationals, leagues, hotTimes, tricks, clock) { Pin = pin, Matches = matches },
            matches,
            new Fairs(clock),
            new DomeWeeks(clock),
            new TrainingCourses(),
            pin,
            stall,
            new Missions(clock),
            channels,
            rooms,
            new RoundMoves(rooms),
            returns,
            new Parties(rooms, players),
            new Invitations(rooms, channels, players, clock),
            new PlayerPages(store, clock),
            new MatchPages(store, matchRanking, clock),
            new TourPages(clock),
            new InvitationalPages(invitationals),
            new ReplayPages(store, clock),
            new RoundReplays(store, clock),
            new WordPages(),
            new AchievementPages(store, accounts, identities),
        ];
    }
}
