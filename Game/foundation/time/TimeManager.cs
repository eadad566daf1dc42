using System.Globalization;

namespace Q4;

/// <summary>
/// The server's clock, by which everything scheduled goes. The server tells its time now and then; in between, the device's clock
/// carries it on.
/// </summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    /// <summary>Stands for a time that nobody has set yet.</summary>
    public static readonly DateTime INIT_TIME_VALUE = new(1970, 1, 1);

    public static readonly DateTime INIT_SERVER_TIME_VALUE = new(2012, 1, 1);

    /// <summary>How long a stroke may take. The match modes set their own.</summary>
    public TimeSpan SHOT_PERIOD = TimeSpan.FromSeconds(40);

    public TimeSpan SHOT_PENALTY_PERIOD = TimeSpan.FromSeconds(10);

    DateTime serverTimeAsLogIn = Clock.Now;
    DateTime clientTimeAsLogIn = DeviceTime;

    /// <summary>No summertime begins or ends in it.</summary>
    static DateTime DeviceTime => Clock.Device.GetUtcNow().DateTime;

    /// <summary>What the server's clock showed when it was last heard of.</summary>
    public DateTime StartTime => serverTimeAsLogIn;

    public TimeSpan TimeDifferenceFromServer => serverTimeAsLogIn - clientTimeAsLogIn;

    /// <summary>
    /// What players see, and what they may press, goes by it. What the game asks for by itself because something has begun or ended goes by
    /// <see cref="CertainTime"/>.
    /// </summary>
    public DateTime GetCurrentTime() => DeviceTime + TimeDifferenceFromServer;

    /// <summary>The same time, by the name that attendance, notices and the store have for it.</summary>
    public DateTime GetServerCurrentTime() => GetCurrentTime();

    /// <summary>
    /// What the server's clock shows at least, if it is a moment behind: only by it may be asked what a new day or season has brought.
    /// </summary>
    public DateTime CertainTime => GetCurrentTime() - TimeSpan.FromSeconds(3);

    /// <summary>Takes over the server's time. A stamp that is no date leaves the clock as it was.</summary>
    public void SetStartTimeAsLogin(DBTIMESTAMP timeStamp)
    {
        DateTime time = SetTime(timeStamp);
        if (time == DateTime.MinValue)
        {
            Log.Warn("The server sent an invalid time; the clock stays as it is.");
            return;
        }
        (serverTimeAsLogIn, clientTimeAsLogIn) = (time, DeviceTime);
        Log.Info($"Login Time : {time.Hour}h:{time.Minute}m:{time.Second}s (diff: {TimeDifferenceFromServer.TotalHours}h)");
    }

    /// <summary>The device's clock has leapt. The server's goes on as if it hadn't.</summary>
    public void Outlast(TimeSpan leap) => clientTimeAsLogIn += leap;

    /// <summary>The date of a stamp; the earliest of all where it holds none.</summary>
    public static DateTime SetTime(DBTIMESTAMP? timeStamp) => timeStamp?.ToDateTime() ?? DateTime.MinValue;

    public static DateTime SetTime(string text)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime time)) return time;
        Log.Error($"TimeString is invaild: '{text}'");
        return DateTime.MinValue;
    }

    public static DBTIMESTAMP GetServerDBTimeStamp(DateTime time) => time.DBTIMESTAMP();

    public static DBTIMESTAMP GetServerInitDBTimeStamp() => GetServerDBTimeStamp(INIT_SERVER_TIME_VALUE);

    /// <param name="day">0 for Sunday to 6 for Saturday.</param>
    public static eDAY_OF_WEEK ConvertEnumToDayOfWeek(int day) => day is >= 0 and <= 6 ? (eDAY_OF_WEEK)(day + 1) : eDAY_OF_WEEK.eDAY_NONE;

    public static eDAY_OF_WEEK GetNextEnumDayOfWeek(eDAY_OF_WEEK day) => day switch
    {
        eDAY_OF_WEEK.eDAY_SATURDAY => eDAY_OF_WEEK.eDAY_SUNDAY,
        >= eDAY_OF_WEEK.eDAY_SUNDAY and < eDAY_OF_WEEK.eDAY_SATURDAY => day + 1,
        _ => eDAY_OF_WEEK.eDAY_NONE,
    };

    public TimeSpan GetRemainTime(DateTime end) => end - GetCurrentTime();

    public TimeSpan GetRemainTime(DBTIMESTAMP end, float addminute = 0f) => GetRemainTime(Later(SetTime(end), addminute));

    public TimeSpan GetPastTime(DateTime time) => GetCurrentTime() - time;

    public TimeSpan GetPastTime(DBTIMESTAMP time) => GetPastTime(SetTime(time));

    public bool IsTimePast(DBTIMESTAMP end) => GetRemainTime(end) <= TimeSpan.Zero;

    static DateTime Later(DateTime time, float minutes) => minutes == 0f ? time : time.AddMinutes(minutes);
}
