namespace Plumefrolic.Server;

/// <summary>The server's clock. It uses UTC, like all stored dates.</summary>
static class ServerClock
{
    /// <summary>How far ahead a date may be. Otherwise a day could pay twice after the clock was set back a little.</summary>
    static readonly TimeSpan ClockTolerance = TimeSpan.FromDays(1);

    /// <summary>A clock that shows an earlier date is wrong itself, and proves nothing.</summary>
    static readonly DateTime FirstDay = new(2026, 1, 1);

    /// <summary>
    /// Timers don't count the hours for which the machine sleeps, so whatever waits for a date checks it at least this often.
    /// </summary>
    static readonly TimeSpan MaxTimerDelay = TimeSpan.FromMinutes(1);

    extension(TimeProvider clock)
    {
        public DateTime Now => clock.GetUtcNow().UtcDateTime;

        /// <summary>
        /// The latest time at which something can have happened or begun. A later date was stored while a clock was wrong, and starts over.
        /// See also <see cref="ClockRepair"/>.
        /// </summary>
        public DateTime LatestValidDate => clock.Now < FirstDay ? DateTime.MaxValue : clock.Now + ClockTolerance;

        /// <summary>Whether a date was stored while the clock was obviously behind, which it no longer is.</summary>
        public bool WasBehind(DateTime date) => date < FirstDay && clock.Now >= FirstDay;

        public bool WasBehind(DBTIMESTAMP date) => clock.WasBehind(date.ToDateTime());

        /// <summary>
        /// Does something once, after the given time. Nobody waits for it, so a fault ends here and doesn't stop the server.
        /// </summary>
        public void After(TimeSpan delay, Func<Task> action)
        {
            ITimer? timer = null;
            timer = clock.CreateTimer(async _ =>
            {
                timer?.Dispose();
                try
                {
                    await action();
                }
                catch (ObjectDisposedException)
                {
                    // The server has closed in the meantime.
                }
                catch (Exception exception)
                {
                    Console.Error.WriteLine($"A scheduled task failed: {exception}");
                }
            }, null, delay, Timeout.InfiniteTimeSpan);
        }

        public void After(TimeSpan delay, Action action) => clock.After(delay, () =>
        {
            action();
            return Task.CompletedTask;
        });

        /// <summary>Does something once, at the given date.</summary>
        public void At(DateTime date, Action action)
        {
            TimeSpan remaining = date - clock.Now;
            if (remaining <= TimeSpan.Zero) action();
            else clock.After(remaining < MaxTimerDelay ? remaining : MaxTimerDelay, () => clock.At(date, action));
        }
    }
}
