namespace CopperKettle.Backend;

/// Switches that make the server misbehave, to see what the game does about it.
/// A request is named by the beginning of its path, with or without its method: "/api/vantora/login", "POST /api/vantora/profile".
public sealed class Faults
{
    readonly List<Rule> rules = [];

    /// Every purchase is answered as if the coins had just been spent elsewhere.
    public bool InsufficientVCoin { get; set; }

    /// Saved games are acknowledged a moment before they are written: a crash in between loses what the player was promised.
    public bool AnswersSavesEarly { get; set; }

    /// The log-in page lets a guest in without a click, for unattended runs.
    public bool GuestLogin { get; set; }

    /// The same for a player who was prepared: 0 for none.
    internal long Visitor { get; set; }

    /// The answer takes this long to arrive, piece by piece.
    public void Slow(string request, TimeSpan delay, int times = int.MaxValue) => Add(new(request, times) { Delay = delay });

    /// Nothing is carried out.
    public void Fail(string request, int status = 500, string text = "failed on purpose", int times = int.MaxValue) =>
        Add(new(request, times) { Status = status, Text = text });

    /// The request is carried out, but its answer never arrives.
    public void DropAnswer(string request, int times = int.MaxValue) => Add(new(request, times) { Drop = true });

    public void Clear()
    {
        lock (rules) rules.Clear();
        InsufficientVCoin = GuestLogin = AnswersSavesEarly = false;
        Visitor = 0;
    }

    void Add(Rule rule)
    {
        lock (rules) rules.Add(rule);
    }

    internal List<Rule> Take(string method, string path)
    {
        lock (rules)
        {
            if (rules.Count == 0) return [];
            var hits = rules.FindAll(rule => rule.Left > 0 && (path.StartsWith(rule.Request) || $"{method} {path}".StartsWith(rule.Request)));
            foreach (var rule in hits) rule.Left--;
            return hits;
        }
    }

    internal sealed class Rule(string request, int times)
    {
        public string Request => request;
        public int Left = times;
        public TimeSpan Delay;
        public int Status;
        public string Text = "";
        public bool Drop;
    }
}
