namespace Plumefrolic.Server;

/// <summary>The courses on which a player trains before the grade opens them.</summary>
sealed class TrainingCourses
{
    readonly Dictionary<int, TableRow> courses = TableRow.Read("TRAINING_COURSE_OPEN_TABLE").ToDictionary(static row => row.Int("GROUP"));

    /// <summary>Stored by the number of the course's group.</summary>
    sealed class Bought
    {
        public int Group { get; set; }
    }

    public void List(Player player, sGAME_REQ_TRAINING_COURSE_INFO request, sGAME_ANS_TRAINING_COURSE_INFO answer) =>
        answer.courseGroupList.AddRange(player.Account.All<Bought>().Select(static course => course.Group));

    /// <summary>Asked for again, a course costs nothing more.</summary>
    public void Buy(Player player, sGAME_REQ_TRAINING_COURSE_BUY request, sGAME_ANS_TRAINING_COURSE_BUY answer)
    {
        Account account = player.Account;
        if (!courses.TryGetValue(request.courseGroup, out TableRow? course)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        if (account.All<Bought>()[request.courseGroup] is null)
        {
            Till.Take(account, eITEM_TYPE.GOLD, course.Int("OPEN_GOLD"));
            account.All<Bought>().Put(request.courseGroup, new Bought { Group = request.courseGroup });
        }
        (answer.courseGroup, answer.remainMoney) = (request.courseGroup, account.Money(eITEM_TYPE.GOLD));
    }
}
