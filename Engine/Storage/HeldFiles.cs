namespace Engine;

/// <summary>
/// On Windows nobody replaces or deletes a file that another program has open. Virus scanners look into every file that has just been
/// written, and other games into the one that they share, but only for a moment.
/// </summary>
public static class HeldFiles
{
    const int FirstWait = 5, LongestWait = 80;

    /// <summary>Tries it again for a moment.</summary>
    /// <param name="access">Goes on where it was if its first part is done already.</param>
    public static void Try(Action access)
    {
        for (int wait = FirstWait; ; wait *= 2)
        {
            try
            {
                access();
                return;
            }
            catch (Exception fault) when (WriteFaults.IsOne(fault) && wait <= LongestWait)
            {
                Thread.Sleep(wait);
            }
        }
    }
}
