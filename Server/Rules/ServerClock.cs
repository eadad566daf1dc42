namespace Plumefrolic.Server;

/// <summary>The server's clock tells the time of no place, as all stored dates do.</summary>
static class ServerClock
{
    /// <summary>Days never pay twice because of a clock that is set back a little.</summary>
    static readonly TimeSpan Doubt = TimeSpan.FromDays(1);

    /// <summary>A clock from before the game was there is wrong itself, and proves nothing.</summary>
    static readonly DateTime FirstDay = new(2026, 1, 1);

    /// <summary>No timer counts the hours for which the machine sleeps: what waits for a date looks at it as often as this.</summary>
    static readonly TimeSpan LongestNap = TimeSpan.FromMinutes(1);

    extension(TimeProvider clock)
    {
        public DateTime Now => clock.GetUtcNow().UtcDateTime;

        /// <summary>
        /// Nothing that has happened or begun can be later than this. Whatever says so was stored while a clock was wrong: it begins anew.
        /// See also <see cref="Timelines"/>.
        /// </summary>
        public DateTime Latest => clock.Now < FirstDay ? DateTime.MaxValue : clock.Now + Doubt;

        /// <summary>Whether something was dated by a clock from before the game was there, and this one knows better.</summary>
        public bool WasBehind(DateTime date) => date < FirstDay && clock.Now >= FirstDay;

        public bool WasBehind(DBTIMESTAMP date) => clock.WasBehind(date.ToDateTime());

        /// <summary>
        /// Does something once, after a while. Nobody waits for it, so whatever goes wrong ends here, and not the server.
        /// </summary>
        public void After(TimeSpan time, Func<Task> act)
        {
            ITimer? timer = null;
            timer = clock.CreateTimer(async _ =>
            {
                timer?.Dispose();
                try
                {
                    await act();
                }
                catch (ObjectDisposedException)
                {
                    // The server has closed meanwhile.
                }
                catch (Exception fault)
                {
                    Console.Error.WriteLine($"A scheduled task failed: {fault}");
                }
            }, null, time, Timeout.InfiniteTimeSpan);
        }

        public void After(TimeSpan time, Action act) => clock.After(time, () =>
        {
            act();
            return Task.CompletedTask;
        });

        /// <summary>Does something once, and not before that date.</summary>
        public void At(DateTime date, Action act)
        {
            TimeSpan left = date - clock.Now;
            if (left <= TimeSpan.Zero) act();
            else clock.After(left < LongestNap ? left : LongestNap, () => clock.At(date, act));
        }
    }
}
