namespace Plumefrolic.Server;

/// <summary>The courses on which a player can train before reaching the required grade.</summary>
sealed class TrainingCourses
{
    readonly Dictionary<int, TableRow> courses = TableRow.Read("TRAINING_COURSE_OPEN_TABLE").ToDictionary(static row => row.Int("GROUP"));

    /// <summary>The course of each round. Rounds can also be started by the ID of their stage.</summary>
    readonly Dictionary<int, int> courseOf = TableRow.Read("ACT_TABLE").Where(static row => row.Text("ACT_TYPE") == "TRAINING")
        .SelectMany(static row => new[] { row.Int("ID"), row.Int("STAGE_LINK") },
            static (row, round) => (Round: round, Course: row.Int("GROUP")))
        .Distinct().ToDictionary(static entry => entry.Round, static entry => entry.Course);

    /// <summary>A bought course, stored with its group as ID.</summary>
    sealed class Bought
    {
        public int Group { get; set; }
    }

    public void ListBought(Player player, sGAME_REQ_TRAINING_COURSE_INFO request, sGAME_ANS_TRAINING_COURSE_INFO answer) =>
        answer.courseGroupList.AddRange(player.Account.All<Bought>().Select(static course => course.Group));

    /// <exception cref="Refusal">The course hasn't been bought, and the player hasn't reached its grade in matches.</exception>
    public void CheckAccess(Account account, int actId)
    {
        if (courseOf.TryGetValue(actId, out int group) && account.All<Bought>()[group] is null
            && courses.TryGetValue(group, out TableRow? course)
            && Enum.Parse<eMATCH_GRADE>(course.Text("GRADE")) > account.Get<MatchStanding>().Info.allTimeBestGrade)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
    }

    /// <summary>Buys a course. A repeated request is free.</summary>
    public void Buy(Player player, sGAME_REQ_TRAINING_COURSE_BUY request, sGAME_ANS_TRAINING_COURSE_BUY answer)
    {
        Account account = player.Account;
        if (!courses.TryGetValue(request.courseGroup, out TableRow? course))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        if (account.All<Bought>()[request.courseGroup] is null)
        {
            Checkout.Take(account, eITEM_TYPE.GOLD, course.Int("OPEN_GOLD"));
            account.All<Bought>().Put(request.courseGroup, new Bought { Group = request.courseGroup });
        }
        (answer.courseGroup, answer.remainMoney) = (request.courseGroup, account.Money(eITEM_TYPE.GOLD));
    }
}
