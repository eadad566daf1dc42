namespace Engine;

/// <summary>
/// Waits for files that other programs have open, which can't be replaced or deleted on Windows. Virus scanners open every new file, and
/// other games open shared ones, but only briefly.
/// </summary>
public static class LockedFiles
{
    const int FirstDelay = 5, MaxDelay = 80;

    /// <summary>Repeats the access for a short time until it succeeds.</summary>
    /// <param name="access">Continues where it failed if its first part is already done.</param>
    public static void Retry(Action access)
    {
        for (int delay = FirstDelay; ; delay *= 2)
        {
            try
            {
                access();
                return;
            }
            catch (Exception exception) when (WriteFaults.IsWriteFault(exception) && delay <= MaxDelay)
            {
                Thread.Sleep(delay);
            }
        }
    }
}
