/*
 * Hides the difference between the two formats from the code that fills an archive. The
 * constructor sets either zip or tar and leaves the other null. Both public Add methods open a
 * stream and hand it to the private one, which writes the entry and closes the stream. The file is
 * complete only after Dispose.
 */
using System.Formats.Tar;
using System.IO.Compression;

namespace Plumefrolic.Release;

/// <summary>
/// An archive with the content of a folder: .zip for Windows, .tar.gz for other systems, in which programs are marked as executable
/// wherever the archive is created.
/// </summary>
sealed class Archive : IDisposable
{
    const string RootFolder = "Plumefrolic/";

    /// <summary>
    /// Together these are 644 in octal; with the permissions to execute they become 755.
    /// </summary>
    const UnixFileMode ReadPermissions = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
    const UnixFileMode ExecutePermissions = UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;

    readonly ZipArchive? zip;
    readonly TarWriter? tar;

    public Archive(string path, bool isZip)
    {
        FileStream file = File.Create(path);
        if (isZip) zip = new ZipArchive(file, ZipArchiveMode.Create);
        else tar = new TarWriter(new GZipStream(file, CompressionLevel.Optimal));
    }

    public void Add(string name, byte[] content, bool isExecutable = false) => Add(name, new MemoryStream(content), isExecutable);

    public void Add(string name, string file, bool isExecutable = false) => Add(name, File.OpenRead(file), isExecutable);

    void Add(string name, Stream content, bool isExecutable)
    {
        using Stream source = content;
        // The flag for programs has no effect here. The entry's stream must be closed before the
        // next entry is created, which the end of this block ensures.
        if (zip is not null)
        {
            using Stream target = zip.CreateEntry(RootFolder + name).Open();
            source.CopyTo(target);
        }
        tar?.WriteEntry(
            new PaxTarEntry(TarEntryType.RegularFile, RootFolder + name)
            {
                DataStream = source, Mode = isExecutable ? ReadPermissions | ExecutePermissions : ReadPermissions
            });
    }

    public void Dispose()
    {
        // Writes the zip's directory of entries, and closes the file as well.
        zip?.Dispose();
        tar?.Dispose();
    }
}
