namespace Plumefrolic.Server;

/// <summary>The campus: its open places, the golfers who work there, and their rewards.</summary>
sealed class Campus(TimeProvider clock)
{
    const short NoJob = -1;

    /// <summary>The largest difference by which the game's clock may be ahead of the server's.</summary>
    static readonly TimeSpan ClockTolerance = TimeSpan.FromSeconds(5);

    static readonly TableRow Box = TableRow.Read("TEAM_ACTIVITY_POINT_TABLE")[0];

    /// <summary>The number of points that fills all boxes.</summary>
    public static readonly int MaxPoints = Box.Int("CHARGE_MAX") * Box.Int("BOX_MAX");

    readonly Dictionary<eCAMPUS_PLACE, TableRow> places =
        TableRow.Read("PLACE_UNLOCK_TABLE").ToDictionary(static row => Enum.Parse<eCAMPUS_PLACE>(row.Text("PLACE_TYPE")));

    readonly CampusJob[] jobs = CampusJob.Read();

    /// <summary>Adds points. If all boxes are full, they are lost.</summary>
    /// <returns>The new number of points.</returns>
    public static int AddPoints(Account account, int points)
    {
        int owned = account.Get<CAMPUS_INFO>().teamActivityPoint;
        if (points == 0 || owned >= MaxPoints) return owned;
        account.Change<CAMPUS_INFO>(campus => campus.teamActivityPoint += points);
        return owned + points;
    }

    public void GetInfo(Player player, sGAME_REQ_CAMPUS_INFO request, sGAME_ANS_CAMPUS_INFO answer)
    {
        CAMPUS_INFO campus = player.Account.Get<CAMPUS_INFO>();
        answer.campusInfo = new CAMPUS_INFO
        {
            teamActivityPoint = campus.teamActivityPoint,
            activities = [.. places.Keys.Select(place => Find(campus, place)).OfType<CAMPUS_ACTIVITY_INFO>()],
        };
    }

    public void OpenPlace(Player player, sGAME_REQ_CAMPUS_OPEN_PLACE request, sGAME_ANS_CAMPUS_OPEN_PLACE answer)
    {
        if (!places.TryGetValue(request.placeId, out TableRow? place) || !IsUnlocked(player.Account, place))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_OPENED_PLACE);
        if (Find(player.Account.Get<CAMPUS_INFO>(), request.placeId) is null)
            player.Account.Change<CAMPUS_INFO>(campus => campus.activities.Add(CreateUnused(request.placeId)));
    }

    /// <summary>Unlocks a job. The jobs of a place must be unlocked in order.</summary>
    public void OpenJob(Player player, sGAME_REQ_CAMPUS_OPEN_ACTIVITY request, sGAME_ANS_CAMPUS_OPEN_ACTIVITY answer)
    {
        CampusJob job = GetJob(request.placeId, request.openActivityId);
        Change(player.Account, request.placeId, place =>
        {
            bool isNext = place.openedActivityId >= job.Id - 1
                || Array.Exists(jobs, other => other.Id == job.Id - 1 && other.IsOpenFromStart);
            if (!isNext || !IsUnlocked(player.Account, job.UnlockRow)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_ACTIVITY);
            place.openedActivityId = Math.Max(place.openedActivityId, job.Id);
        });
    }

    public void Start(Player player, sGAME_REQ_CAMPUS_ACTIVITY_START request, sGAME_ANS_CAMPUS_ACTIVITY_START answer)
    {
        Account account = player.Account;
        CampusJob job = GetJob(request.placeId, request.activityId);
        CampusWorker[] helpers = GetWorkers(account, request.activityChars);
        Change(account, request.placeId, place =>
        {
            if (IsBusy(place) || !job.IsOpenFromStart && place.openedActivityId < job.Id)
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_ACTIVITY);
            (place.activityId, place.activityStartTime) = (job.Id, clock.Now.DBTIMESTAMP());
            place.activityGrade = (eCAMPUS_ACTIVITY_GRADE)Math.Min((byte)request.activityGrade, (byte)job.GetBestGrade(helpers));
            for (int i = 0; i < place.activityCharInfo.Length; i++)
                place.activityCharInfo[i] = i < helpers.Length ? helpers[i].ToInfo() : CampusWorker.CreateEmptyPlace();
            answer.activityStartTime = place.activityStartTime;
        });
    }

    /// <summary>Ends a job. A golfer who is called back early earns nothing.</summary>
    public void Finish(Player player, sGAME_REQ_CAMPUS_ACTIVITY_FINISH request, sGAME_ANS_CAMPUS_ACTIVITY_FINISH answer)
    {
        Account account = player.Account;
        Change(account, request.placeId, place =>
        {
            if (!IsBusy(place)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_ACTIVITY);
            if (!request.isCancle)
            {
                CampusJob job = GetJob(place.placeId, place.activityId);
                if (place.activityStartTime.ToDateTime() + job.Duration > clock.Now + ClockTolerance)
                    throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
                (Payment[] items, int points) = job.GetReward(place.activityGrade);
                answer.rewards = Grant.Pay(account, items);
                AddPoints(account, points);
            }
            place.activityStartTime = new DBTIMESTAMP();
            Array.Fill(place.activityCharInfo, CampusWorker.CreateEmptyPlace());
        });
        answer.teamActivityPoint = account.Get<CAMPUS_INFO>().teamActivityPoint;
    }

    /// <summary>Opens all full boxes.</summary>
    public void OpenBoxes(Player player, sGAME_REQ_CAMPUS_COIN_REWARD request, sGAME_ANS_CAMPUS_COIN_REWARD answer)
    {
        int size = Box.Int("CHARGE_MAX"), boxes = player.Account.Get<CAMPUS_INFO>().teamActivityPoint / size;
        if (boxes == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_TEAM_ACTIVITY_POINT);
        player.Account.Change<CAMPUS_INFO>(campus => answer.teamActivityPoint = campus.teamActivityPoint -= boxes * size);
        answer.TPrewards = Grant.Pay(player.Account,
            new Payment(Enum.Parse<eITEM_TYPE>(Box.Text("REWARD_TYPE")), Box.Int("NCOUNT") * boxes, Box.Int("REWARD_ID")));
    }

    /// <summary>The state of a place; null if it is closed.</summary>
    CAMPUS_ACTIVITY_INFO? Find(CAMPUS_INFO campus, eCAMPUS_PLACE place) => campus.activities.Find(activity => activity.placeId == place)
        ?? (places.TryGetValue(place, out TableRow? row) && row.Int("DEFAULT_OPEN") != 0 ? CreateUnused(place) : null);

    CAMPUS_ACTIVITY_INFO CreateUnused(eCAMPUS_PLACE place) => new()
    {
        placeId = place, activityId = NoJob, activityCharInfo = [CampusWorker.CreateEmptyPlace(), CampusWorker.CreateEmptyPlace()],
        openedActivityId = Array.Find(jobs, job => job.Place == place && job.IsOpenFromStart)?.Id ?? 0,
    };

    void Change(Account account, eCAMPUS_PLACE place, Action<CAMPUS_ACTIVITY_INFO> change) => account.Change<CAMPUS_INFO>(campus =>
    {
        CAMPUS_ACTIVITY_INFO activity = Find(campus, place) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_OPENED_PLACE);
        change(activity);
        if (!campus.activities.Contains(activity)) campus.activities.Add(activity);
    });

    CampusJob GetJob(eCAMPUS_PLACE place, short id) => Array.Find(jobs, job => (job.Place, job.Id) == (place, id))
        ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_ACTIVITY);

    static bool IsBusy(CAMPUS_ACTIVITY_INFO place) => place.activityStartTime.ToDateTime() > DateTime.MinValue;

    static bool IsUnlocked(Account account, TableRow row) => row.Int("OPEN_LEVEL") < 1
        || account.All<CHARACTER_INFO>().Count(golfer => golfer.level >= row.Int("OPEN_LEVEL")) >= Math.Max(row.Int("COUNT"), 1);

    /// <summary>Returns the helpers for a job. They must be the player's own golfers, and not busy.</summary>
    static CampusWorker[] GetWorkers(Account account, eCHAR_TYPE[] requested)
    {
        eCHAR_TYPE[] golfers = [.. requested.Where(static golfer => golfer != eCHAR_TYPE.NONE)];
        IEnumerable<eCHAR_TYPE> busy = account.Get<CAMPUS_INFO>().activities.Where(IsBusy)
            .SelectMany(static place => place.activityCharInfo).Select(static helper => helper.character);
        if (golfers.Length is < 1 or > 2 || golfers.Distinct().Count() < golfers.Length || golfers.Intersect(busy).Any())
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE);
        return [.. golfers.Select(golfer => new CampusWorker(account,
            account.All<CHARACTER_INFO>()[(long)golfer] ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE)))];
    }
}
