namespace Dal.Transport;

/// <summary>Sends a request; calls back with the reply and its status, or with the error.</summary>
public delegate void CustomTransport(TransportTask task, Action<string, int>? callback, Action<string>? failCallback);
