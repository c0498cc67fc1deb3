/// <summary>Stereo, 44.1 kHz, 16 bits.</summary>
static class WaveFile
{
    public static void Write(string path, float[] left, float[] right)
    {
        using var file = new BinaryWriter(File.Create(path));
        int bytes = left.Length * 4;
        file.Write("RIFF"u8);
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write(0x0002_0001);       // two channels of plain samples
        file.Write(Studio.Rate);
        file.Write(Studio.Rate * 4);
        file.Write(0x0010_0004);       // 16 bits each, 4 bytes for both
        file.Write("data"u8);
        file.Write(bytes);
        for (int i = 0; i < left.Length; i++)
        {
            file.Write((short)Round(left[i] * 32767));
            file.Write((short)Round(right[i] * 32767));
        }
    }
}
