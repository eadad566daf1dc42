using System.Globalization;

namespace Q4;

/// <summary>
/// The server's clock, which all schedules use. The server sends its time now and then; in between, it is carried on by the device's clock.
/// </summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    /// <summary>Stands for a time that was never set.</summary>
    public static readonly DateTime INIT_TIME_VALUE = new(1970, 1, 1);

    public static readonly DateTime INIT_SERVER_TIME_VALUE = new(2012, 1, 1);

    /// <summary>How long a stroke may take. The match modes set their own.</summary>
    public TimeSpan SHOT_PERIOD = TimeSpan.FromSeconds(40);

    public TimeSpan SHOT_PENALTY_PERIOD = TimeSpan.FromSeconds(10);

    DateTime serverTimeAsLogIn = Clock.Now;
    DateTime clientTimeAsLogIn = DeviceUtcTime;

    /// <summary>In UTC, so daylight saving time doesn't affect it.</summary>
    static DateTime DeviceUtcTime => Clock.Device.GetUtcNow().DateTime;

    /// <summary>The server's time when it was last received.</summary>
    public DateTime StartTime => serverTimeAsLogIn;

    public TimeSpan TimeDifferenceFromServer => serverTimeAsLogIn - clientTimeAsLogIn;

    /// <summary>
    /// For everything that players see and press. Requests that the game sends on its own when something starts or ends use
    /// <see cref="SafeServerTime"/>.
    /// </summary>
    public DateTime GetCurrentTime() => DeviceUtcTime + TimeDifferenceFromServer;

    /// <summary>The same time, under the name that attendance, notices and the store use.</summary>
    public DateTime GetServerCurrentTime() => GetCurrentTime();

    /// <summary>
    /// A time that the server has surely reached, even if its clock lags slightly. The game asks for the data of a new day or season only
    /// after it.
    /// </summary>
    public DateTime SafeServerTime => GetCurrentTime() - TimeSpan.FromSeconds(3);

    /// <summary>Takes over the server's time. An invalid stamp leaves the clock unchanged.</summary>
    public void SetStartTimeAsLogin(DBTIMESTAMP timeStamp)
    {
        DateTime time = SetTime(timeStamp);
        if (time == DateTime.MinValue)
        {
            Log.Warn("The server sent an invalid time; the clock stays as it is.");
            return;
        }
        (serverTimeAsLogIn, clientTimeAsLogIn) = (time, DeviceUtcTime);
        Log.Info($"Login Time : {time.Hour}h:{time.Minute}m:{time.Second}s (diff: {TimeDifferenceFromServer.TotalHours}h)");
    }

    /// <summary>Keeps the server's time unchanged when the device's clock jumps.</summary>
    public void AdjustForClockJump(TimeSpan clockJump) => clientTimeAsLogIn += clockJump;

    /// <summary>The date of a stamp; the earliest possible one if it has none.</summary>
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

    public TimeSpan GetRemainTime(DBTIMESTAMP end, float addminute = 0f) => GetRemainTime(AddMinutes(SetTime(end), addminute));

    public TimeSpan GetPastTime(DateTime time) => GetCurrentTime() - time;

    public TimeSpan GetPastTime(DBTIMESTAMP time) => GetPastTime(SetTime(time));

    public bool IsTimePast(DBTIMESTAMP end) => GetRemainTime(end) <= TimeSpan.Zero;

    static DateTime AddMinutes(DateTime time, float minutes) => minutes == 0f ? time : time.AddMinutes(minutes);
}
