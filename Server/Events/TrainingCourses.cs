namespace Plumefrolic.Server;

/// <summary>The courses on which a player trains before the grade opens them.</summary>
sealed class TrainingCourses
{
    readonly Dictionary<int, TableRow> courses = TableRow.Read("TRAINING_COURSE_OPEN_TABLE").ToDictionary(static row => row.Int("GROUP"));

    /// <summary>The course of each of its rounds, which may also be begun by their stages.</summary>
    readonly Dictionary<int, int> courseOf = TableRow.Read("ACT_TABLE").Where(static row => row.Text("ACT_TYPE") == "TRAINING")
        .SelectMany(static row => new[] { row.Int("ID"), row.Int("STAGE_LINK") },
            static (row, round) => (Round: round, Course: row.Int("GROUP")))
        .Distinct().ToDictionary(static entry => entry.Round, static entry => entry.Course);

    /// <summary>Stored by the number of the course's group.</summary>
    sealed class Bought
    {
        public int Group { get; set; }
    }

    public void List(Player player, sGAME_REQ_TRAINING_COURSE_INFO request, sGAME_ANS_TRAINING_COURSE_INFO answer) =>
        answer.courseGroupList.AddRange(player.Account.All<Bought>().Select(static course => course.Group));

    /// <exception cref="Refusal">The round's course is neither bought nor earned by a grade in matches.</exception>
    public void Enter(Account account, int actId)
    {
        if (courseOf.TryGetValue(actId, out int group) && account.All<Bought>()[group] is null
            && courses.TryGetValue(group, out TableRow? course)
            && Enum.Parse<eMATCH_GRADE>(course.Text("GRADE")) > account.The<MatchStanding>().Info.allTimeBestGrade)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
    }

    /// <summary>Asked for again, a course costs nothing more.</summary>
    public void Buy(Player player, sGAME_REQ_TRAINING_COURSE_BUY request, sGAME_ANS_TRAINING_COURSE_BUY answer)
    {
        Account account = player.Account;
        if (!courses.TryGetValue(request.courseGroup, out TableRow? course))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        if (account.All<Bought>()[request.courseGroup] is null)
        {
            Till.Take(account, eITEM_TYPE.GOLD, course.Int("OPEN_GOLD"));
            account.All<Bought>().Put(request.courseGroup, new Bought { Group = request.courseGroup });
        }
        (answer.courseGroup, answer.remainMoney) = (request.courseGroup, account.Money(eITEM_TYPE.GOLD));
    }
}
