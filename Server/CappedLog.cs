namespace CopperKettle.Backend;

using System.Text;

/// <summary>A log file that can't fill the disk: when it is full it becomes the ".old" one.</summary>
sealed class CappedLog(string path, long limit)
{
    readonly Lock gate = new();

    public void Append(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text + "\n");
        lock (gate)
        {
            if (File.Exists(path) && new FileInfo(path).Length + bytes.Length > limit) File.Move(path, path + ".old", overwrite: true);
            using var file = PrivateFile.Open(path, FileMode.Append);
            file.Write(bytes);
        }
    }
}
