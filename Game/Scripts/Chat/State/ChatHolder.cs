namespace NSChat.Save;

public sealed class ChatHolder;
